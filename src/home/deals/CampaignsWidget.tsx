import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { formatCount, useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { userCurrency, userLanguage } from '@/core/user';
import { Spinner } from '@/ui/Spinner';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Typography } from '@/ui/theme';
import { CampaignType, type DealCampaign } from './api';
import { CardRow, cardSize } from './CardRow';
import { fetchDebounced } from './fetchDebounced';
import { fetchCampaigns, selectOriginCity } from './thunks';

const placeholders: readonly (DealCampaign | undefined)[] = [undefined, undefined, undefined];

interface Props {
  readonly onOpenHotDeal: (campaign: DealCampaign) => unknown;
}
/** Campaigns for the form's origin. Hot deals open their flights, airline deals the list of campaigns. */
export function CampaignsWidget({ onOpenHotDeal }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const [language, currency, city] = [
    useSelector(userLanguage),
    useSelector(userCurrency),
    useSelector(selectOriginCity),
  ];
  const [campaigns, setCampaigns] = useState(placeholders);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the thunk reads them from the state
  useEffect(() => {
    setCampaigns(placeholders);
    return fetchDebounced(() => dispatch(fetchCampaigns()), setCampaigns);
  }, [dispatch, language, currency, city]);
  const open = (campaign: DealCampaign) => {
    if (campaign.CampaignType === CampaignType.HotDeal.id) onOpenHotDeal(campaign);
    if (campaign.CampaignType === CampaignType.AirlineDeal.id) dispatch(navigate('Campaigns'));
  };
  return (
    <CardRow
      title={text('MainPageExploreCampaigns')}
      subtitle={text('MainPageAnnouncementsTitleDescription')}
      items={campaigns}
      card={(campaign) =>
        campaign ? (
          <CampaignCard campaign={campaign} onPress={() => open(campaign)} />
        ) : (
          <View style={[styles.card, styles.waiting]}>
            <Spinner />
          </View>
        )
      }
    />
  );
}

function CampaignCard({ campaign, onPress }: { readonly campaign: DealCampaign; readonly onPress: () => unknown }) {
  const text = useText();
  const { ImageUrl, Description, Price, DaysLeft } = campaign;
  return (
    <Touchable style={styles.card} onPress={onPress}>
      {!!ImageUrl && <Image source={{ uri: ImageUrl }} style={styles.logo} />}
      <Text style={Typography.body}>{Description}</Text>
      <View style={styles.foot}>
        {!!Price && <Text style={styles.price}>{Price}</Text>}
        {DaysLeft !== undefined && (
          <Text style={styles.left}>
            {DaysLeft ? formatCount(text, DaysLeft, 'MainPageDayLeft') : text('MainPageLastDay')}
          </Text>
        )}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: {
    ...cardSize,
    justifyContent: 'space-between',
    gap: 8,
    padding: 12,
    borderRadius: Radius.card,
    backgroundColor: Palette.background,
  },
  waiting: { alignItems: 'center', justifyContent: 'center' },
  logo: { width: 50, height: 50, borderRadius: Radius.field },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  price: {
    ...Typography.headline,
    paddingVertical: 2,
    paddingHorizontal: 8,
    borderRadius: Radius.field,
    color: Palette.onColor,
    backgroundColor: Palette.action,
  },
  left: { ...Typography.caption, color: Palette.muted },
});
