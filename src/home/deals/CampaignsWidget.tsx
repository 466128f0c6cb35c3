import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { counted, useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { userCurrency, userLanguage } from '@/core/user';
import { Spinner } from '@/ui/Spinner';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, Tones } from '@/ui/theme';
import { CardRow, cardSize } from './CardRow';
import { CampaignType, type DealCampaign } from './calls';
import { loadCampaigns, originCity } from './steps';
import { whenRested } from './whenRested';

const waiting: readonly (DealCampaign | undefined)[] = [undefined, undefined, undefined];

interface Props {
  readonly openHotDeal: (campaign: DealCampaign) => unknown;
}
/** Campaigns for the city of the search form: a hot deal opens its flights, an airline's offer the list of all. */
export function CampaignsWidget({ openHotDeal }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const [language, currency, city] = [useSelector(userLanguage), useSelector(userCurrency), useSelector(originCity)];
  const [campaigns, setCampaigns] = useState(waiting);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the step reads them from the state
  useEffect(() => {
    setCampaigns(waiting);
    return whenRested(() => dispatch(loadCampaigns()), setCampaigns);
  }, [dispatch, language, currency, city]);
  const open = (campaign: DealCampaign) => {
    if (campaign.CampaignType === CampaignType.HotDeal.id) openHotDeal(campaign);
    if (campaign.CampaignType === CampaignType.AirlineDeal.id) dispatch(navigate('Campaigns'));
  };
  return (
    <CardRow
      title={text('MainPageExploreCampaigns')}
      subtitle={text('MainPageAnnouncementsTitleDescription')}
      items={campaigns}
      card={(campaign) =>
        campaign ? (
          <CampaignCard campaign={campaign} open={() => open(campaign)} />
        ) : (
          <View style={[styles.card, styles.waiting]}>
            <Spinner />
          </View>
        )
      }
    />
  );
}

function CampaignCard({ campaign, open }: { readonly campaign: DealCampaign; readonly open: () => unknown }) {
  const text = useText();
  const { ImageUrl, Description, Price, DaysLeft } = campaign;
  return (
    <Touch style={styles.card} onPress={open}>
      {!!ImageUrl && <Image source={{ uri: ImageUrl }} style={styles.logo} />}
      <Text style={Letters.text}>{Description}</Text>
      <View style={styles.foot}>
        {!!Price && <Text style={styles.price}>{Price}</Text>}
        <Text style={styles.left}>
          {DaysLeft ? counted(text, DaysLeft, 'MainPageDayLeft') : text('MainPageLastDay')}
        </Text>
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  card: {
    ...cardSize,
    justifyContent: 'space-between',
    gap: 8,
    padding: 12,
    borderRadius: Corners.card,
    backgroundColor: Tones.ground,
  },
  waiting: { alignItems: 'center', justifyContent: 'center' },
  logo: { width: 50, height: 50, borderRadius: Corners.field },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  price: {
    ...Letters.name,
    paddingVertical: 2,
    paddingHorizontal: 8,
    borderRadius: Corners.field,
    color: Tones.onColor,
    backgroundColor: Tones.action,
  },
  left: { ...Letters.small, color: Tones.quiet },
});
