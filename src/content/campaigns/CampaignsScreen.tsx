import { useState } from 'react';
import { FlatList, Image, StyleSheet, View } from 'react-native';
import { counted, useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { BaseScreen } from '@/ui/BaseScreen';
import { Empty } from '@/ui/Empty';
import { Html } from '@/ui/Html';
import { NotLoaded } from '@/ui/NotLoaded';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Sheet } from '@/ui/Sheet';
import { Skeleton } from '@/ui/Skeleton';
import { Tabs } from '@/ui/Tabs';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue, SubmitButtonWhite } from '@/ui/TextButton';
import { Touch } from '@/ui/Touch';
import { Corners, forWords, Letters, Space, Tones } from '@/ui/theme';
import type { FlightCampaign } from './calls';
import { fillFlightCampaigns } from './flightCampaign';
import { type RunningCampaign, split } from './lists';

const none = { currentCampaigns: [], oldCampaigns: [] };

/** The airlines' offers: those that run, with the days that are left, and those that have ended. */
export function CampaignsScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const campaigns = useSelector(({ Home }) => Home.flightCampaign.flightCampaigns);
  const [isOld, setOld] = useState(false);
  const [shown, setShown] = useState<FlightCampaign>();
  const { currentCampaigns, oldCampaigns } = campaigns ? split(campaigns) : none;
  const empty =
    campaigns === undefined ? (
      <Skeleton height={120} count={4} color={Tones.card} style={styles.coming} />
    ) : campaigns === null ? (
      <NotLoaded retry={() => dispatch(fillFlightCampaigns())} />
    ) : (
      <Empty icon="bullhorn" title={text('CampaignNoneHere')} />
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
          choose={(name) => setOld(name === 'ended')}
        />
        <FlatList
          key={`${isOld}`}
          data={(isOld ? oldCampaigns : currentCampaigns) as readonly FlightCampaign[]}
          keyExtractor={(_, index) => `${index}`}
          contentContainerStyle={styles.list}
          ListEmptyComponent={empty}
          renderItem={({ item }) => <CampaignCard campaign={item} isActive={!isOld} open={() => setShown(item)} />}
        />
        <Sheet
          title={shown?.MetaTitle}
          isVisible={!!shown}
          closeModal={() => setShown(undefined)}
          foot={shown && !isOld && hasCode(shown) && <UseCode close={() => setShown(undefined)} />}
        >
          <Html html={shown?.MainText?.replace(/[\r\n]/g, '') ?? ''} />
        </Sheet>
      </View>
    </BaseScreen>
  );
}

const hasCode = ({ CampaignCodeNotExists }: FlightCampaign) => CampaignCodeNotExists === 'false';
const toSearch = () => navigate('SearchForm', { showCampaignArea: true });
function UseCode({ close }: { readonly close: () => void }) {
  const dispatch = useDispatch();
  const go = () => {
    close();
    dispatch(toSearch());
  };
  return <SubmitButtonBlue text={useText()('FlightCampaignCodeUseTitle')} onPress={go} />;
}

interface CardProps {
  readonly campaign: FlightCampaign & Partial<RunningCampaign>;
  readonly isActive: boolean;
  readonly open: () => void;
}
function CampaignCard({ campaign, isActive, open }: CardProps) {
  const dispatch = useDispatch();
  const text = useText();
  const { BrandName, MetaTitle, MetaDescription, ThumbnailImageUrl, TimeRemaining, AdvantageText } = campaign;
  return (
    <View style={styles.card}>
      <Touch style={styles.row} onPress={open}>
        {!!ThumbnailImageUrl && <Image source={{ uri: ThumbnailImageUrl }} style={styles.picture} />}
        <View style={styles.fill}>
          <Text style={styles.small}>{BrandName}</Text>
          <Text style={Letters.name}>{MetaTitle}</Text>
          <Text style={Letters.text}>{MetaDescription}</Text>
        </View>
      </Touch>
      <View style={[styles.row, styles.foot]}>
        <Text style={styles.left}>
          {isActive ? counted(text, TimeRemaining ?? 1, 'MainPageDayLeft') : AdvantageText}
        </Text>
        {isActive && hasCode(campaign) && (
          <SubmitButtonWhite text={text('FlightCampaignCodeUseTitle')} onPress={() => dispatch(toSearch())} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  list: { flexGrow: 1, gap: Space.field, padding: Space.edge },
  coming: { padding: 0 },
  card: { gap: Space.field, padding: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.card },
  row: { flexDirection: 'row', alignItems: 'center', gap: Space.field },
  picture: { width: 50, height: 50, borderRadius: Corners.field },
  fill: { flex: 1 },
  small: { ...Letters.small, color: Tones.quiet },
  // Enlarged, the button goes below
  foot: { flexWrap: 'wrap' },
  left: { ...Letters.name, flexGrow: 1, flexBasis: forWords(110) },
});
