import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { copy } from '@/core/copy';
import { useText } from '@/core/dictionary';
import { useParams } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { BaseScreen } from '@/ui/BaseScreen';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { NotLoaded } from '@/ui/NotLoaded';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { fillCampaignCode, fillCampaigns } from './externalCampaign';

/** Another firm's offer, and the member's own code for it. */
export function ExternalCampaignsScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { campaignId } = useParams('ExternalCampaigns');
  const { campaigns, codes, languageCode } = useSelector(({ Home }) => Home.externalCampaign);
  const isSpoken = useSelector(userLanguage) === languageCode;
  const campaign = campaigns?.find(({ Id }) => Id === campaignId);
  const isKnown = !!campaign;
  useEffect(() => {
    if (!isKnown || !isSpoken) void dispatch(fillCampaigns());
  }, [dispatch, isKnown, isSpoken]);
  const code = campaign && codes[campaign.Id];
  const { ImgUrl, Title, Content, ButtonText, MenuText } = campaign?.Data ?? {};
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader title={MenuText} />
        {campaign ? (
          <KeyboardScroll contentContainerStyle={styles.page}>
            {!!ImgUrl && <Image source={{ uri: ImgUrl }} resizeMode="contain" style={styles.picture} />}
            <Text style={styles.title}>{Title}</Text>
            <Text style={styles.text}>{Content}</Text>
            {code ? (
              <Touch style={styles.code} onPress={() => dispatch(copy(code, text('MasterCopiedToClipboard')))}>
                <Text style={styles.letters}>{code}</Text>
                <Text style={styles.text}>{text('MasterClickToCopy')}</Text>
              </Touch>
            ) : (
              <SubmitButtonBlue text={ButtonText} onPress={() => dispatch(fillCampaignCode(campaign.Id))} />
            )}
          </KeyboardScroll>
        ) : (
          <NotLoaded retry={() => dispatch(fillCampaigns())} />
        )}
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.card },
  page: { gap: Space.edge, padding: Space.edge },
  picture: { width: '100%', aspectRatio: 1 / 0.6 },
  title: { ...Letters.title, textAlign: 'center' },
  text: { ...Letters.text, textAlign: 'center' },
  code: {
    alignItems: 'center',
    gap: 4,
    padding: Space.edge,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: Tones.action,
    borderRadius: Corners.card,
  },
  letters: { ...Letters.title, letterSpacing: 2, textAlign: 'center' },
});
