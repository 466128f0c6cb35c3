import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { copyToClipboard } from '@/core/copyToClipboard';
import { useText } from '@/core/dictionary';
import { useParams } from '@/core/navigation';
import { isSameId } from '@/core/reply';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { BaseScreen } from '@/ui/BaseScreen';
import { focusView } from '@/ui/focus';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { LoadError } from '@/ui/LoadError';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { fillCampaignCode, fillCampaigns } from './externalCampaign';

/** A partner campaign with the member's personal code. */
export function ExternalCampaignsScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { campaignId } = useParams('ExternalCampaigns');
  const { campaigns, codes, languageCode } = useSelector(({ Home }) => Home.externalCampaign);
  const isSpoken = useSelector(userLanguage) === languageCode;
  const campaign = campaigns?.find(({ Id }) => isSameId(Id, campaignId));
  const isKnown = !!campaign;
  useEffect(() => {
    if (!isKnown || !isSpoken) void dispatch(fillCampaigns());
  }, [dispatch, isKnown, isSpoken]);
  const code = campaign && codes[campaign.Id];
  const hasCode = !!code;
  useEffect(() => {
    // The code replaces the button that had the focus
    if (hasCode) focusView(null);
  }, [hasCode]);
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
              <Touchable
                style={styles.code}
                onPress={() => dispatch(copyToClipboard(code, text('MasterCopiedToClipboard')))}
              >
                <Text style={styles.letters}>{code}</Text>
                <Text style={styles.text}>{text('MasterClickToCopy')}</Text>
              </Touchable>
            ) : (
              <SubmitButtonBlue text={ButtonText} onPress={() => dispatch(fillCampaignCode(campaign.Id))} />
            )}
          </KeyboardScroll>
        ) : (
          <LoadError onRetry={() => dispatch(fillCampaigns())} />
        )}
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.card },
  page: { gap: Spacing.edge, padding: Spacing.edge },
  picture: { width: '100%', aspectRatio: 1 / 0.6 },
  title: { ...Typography.title, textAlign: 'center' },
  text: { ...Typography.body, textAlign: 'center' },
  code: {
    alignItems: 'center',
    gap: 4,
    padding: Spacing.edge,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: Palette.action,
    borderRadius: Radius.card,
  },
  letters: { ...Typography.title, letterSpacing: 2, textAlign: 'center' },
});
