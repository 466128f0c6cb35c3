import { useState } from 'react';
import { FlatList, Image, StyleSheet, View } from 'react-native';
import { formatCount, useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { BaseScreen } from '@/ui/BaseScreen';
import { EmptyState } from '@/ui/EmptyState';
import { Html } from '@/ui/Html';
import { LoadError } from '@/ui/LoadError';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Sheet } from '@/ui/Sheet';
import { Skeleton } from '@/ui/Skeleton';
import { Tabs } from '@/ui/Tabs';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue, SubmitButtonWhite } from '@/ui/TextButton';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Spacing, scaleWithFont, Typography } from '@/ui/theme';
import type { FlightCampaign } from './api';
import { fillFlightCampaigns, setFlightCampaigns } from './flightCampaign';
import { type RunningCampaign, splitCampaigns } from './splitCampaigns';

const noCampaigns = { currentCampaigns: [], oldCampaigns: [] };

/** The airlines' campaigns, in tabs for current and ended ones. */
export function CampaignsScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const campaigns = useSelector(({ Home }) => Home.flightCampaign.flightCampaigns);
  const [isOld, setOld] = useState(false);
  const [openedCampaign, setOpenedCampaign] = useState<FlightCampaign>();
  const { currentCampaigns, oldCampaigns } = campaigns ? splitCampaigns(campaigns) : noCampaigns;
  const retry = () => {
    dispatch(setFlightCampaigns(undefined));
    void dispatch(fillFlightCampaigns());
  };
  const empty =
    campaigns === undefined ? (
      <Skeleton height={120} count={4} color={Palette.card} style={styles.coming} />
    ) : campaigns === null ? (
      <LoadError onRetry={retry} />
    ) : (
      <EmptyState icon="bullhorn" title={text('CampaignNoneHere')} />
    );
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader
          titleKey="CampaignGeneralAllCampaignsTitle"
          subtitle={text('CampaignGeneralAllCampaignsSubtitle')}
        />
        <Tabs
          tabs={[
            ['running', text('CampaignGeneralCurrentCampaignsTitle')],
            ['ended', text('CampaignGeneralOldCampaignsTitle')],
          ]}
          current={isOld ? 'ended' : 'running'}
          onSelect={(name) => setOld(name === 'ended')}
        />
        <FlatList
          key={`${isOld}`}
          data={(isOld ? oldCampaigns : currentCampaigns) as readonly FlightCampaign[]}
          keyExtractor={(_, index) => `${index}`}
          contentContainerStyle={styles.list}
          ListEmptyComponent={empty}
          renderItem={({ item }) => (
            <CampaignCard campaign={item} isActive={!isOld} onPress={() => setOpenedCampaign(item)} />
          )}
        />
        <Sheet
          title={openedCampaign?.MetaTitle}
          isVisible={!!openedCampaign}
          closeModal={() => setOpenedCampaign(undefined)}
          footer={
            openedCampaign &&
            !isOld &&
            hasCode(openedCampaign) && <UseCodeButton close={() => setOpenedCampaign(undefined)} />
          }
        >
          <Html html={openedCampaign?.MainText?.replace(/[\r\n]/g, '') ?? ''} />
        </Sheet>
      </View>
    </BaseScreen>
  );
}

const hasCode = ({ CampaignCodeNotExists }: FlightCampaign) => CampaignCodeNotExists === false;
const openCodeSearch = () => navigate('SearchForm', { showCampaignArea: true });
function UseCodeButton({ close }: { readonly close: () => void }) {
  const dispatch = useDispatch();
  const go = () => {
    close();
    dispatch(openCodeSearch());
  };
  return <SubmitButtonBlue text={useText()('FlightCampaignCodeUseTitle')} onPress={go} />;
}

interface CardProps {
  readonly campaign: FlightCampaign & Partial<RunningCampaign>;
  readonly isActive: boolean;
  readonly onPress: () => void;
}
function CampaignCard({ campaign, isActive, onPress }: CardProps) {
  const dispatch = useDispatch();
  const text = useText();
  const { BrandName, MetaTitle, MetaDescription, ThumbnailImageUrl, TimeRemaining, AdvantageText } = campaign;
  return (
    <View style={styles.card}>
      <Touchable style={styles.row} onPress={onPress}>
        {!!ThumbnailImageUrl && <Image source={{ uri: ThumbnailImageUrl }} style={styles.picture} />}
        <View style={styles.fill}>
          <Text style={styles.small}>{BrandName}</Text>
          <Text style={Typography.headline}>{MetaTitle}</Text>
          <Text style={Typography.body}>{MetaDescription}</Text>
        </View>
      </Touchable>
      <View style={[styles.row, styles.foot]}>
        <Text style={styles.left}>
          {isActive ? formatCount(text, TimeRemaining ?? 1, 'MainPageDayLeft') : AdvantageText}
        </Text>
        {isActive && hasCode(campaign) && (
          <SubmitButtonWhite text={text('FlightCampaignCodeUseTitle')} onPress={() => dispatch(openCodeSearch())} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.background },
  list: { flexGrow: 1, gap: Spacing.field, padding: Spacing.edge },
  coming: { padding: 0 },
  card: { gap: Spacing.field, padding: Spacing.edge, borderRadius: Radius.card, backgroundColor: Palette.card },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.field },
  picture: { width: 50, height: 50, borderRadius: Radius.field },
  fill: { flex: 1 },
  small: { ...Typography.caption, color: Palette.muted },
  // Wraps at large font sizes
  foot: { flexWrap: 'wrap' },
  left: { ...Typography.headline, flexGrow: 1, flexBasis: scaleWithFont(110) },
});
