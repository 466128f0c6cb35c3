import { useEffect, useState } from 'react';
import { Image, Share, StyleSheet, useWindowDimensions, View } from 'react-native';
import { copy } from '@/core/copy';
import { useText } from '@/core/dictionary';
import { isEmail, tidyEmail } from '@/core/email';
import { showMessage } from '@/core/popups';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { ask } from '@/core/session';
import { URL_GET_INVITATION_LINK, URL_INVITATION_BASE } from '@/core/settings';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { BaseScreen } from '@/ui/BaseScreen';
import { FootBar } from '@/ui/FootBar';
import { FormInput } from '@/ui/FormInput';
import { Html } from '@/ui/Html';
import { IconButton } from '@/ui/IconButton';
import { ImageAssets } from '@/ui/ImageAssets';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { LormoIcons } from '@/ui/LormoIcons';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { SubmitButtonWhite } from '@/ui/TextButton';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { invitePeople } from './invite';

const getInvitationLink = (userId: number, header: SecurityHeaderModel) =>
  post(URL_GET_INVITATION_LINK, header, { userId }, ({ Code = '' }: { readonly Code?: string } = {}) => ({
    link: Code && `${URL_INVITATION_BASE}${Code}`,
  }));

/** A member invites friends, by a link of his own or by e-mail. */
export function InvitationScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const userId = useSelector(({ SessionTracer }) => SessionTracer.user.authData.userId);
  const { height } = useWindowDimensions();
  const [link, setLink] = useState('');
  const [emails, setEmails] = useState<readonly string[]>([]);
  const [typed, setTyped] = useState('');
  const [mistake, setMistake] = useState<{ readonly text: string }>();
  useEffect(() => {
    if (!userId) return;
    let isHere = true;
    void dispatch(ask(getInvitationLink, userId)).then(({ data }) => {
      if (isHere && data) setLink(data.link);
    });
    return () => {
      isHere = false;
    };
  }, [dispatch, userId]);

  const addItem = () => {
    const email = tidyEmail(typed);
    if (!email) return emails;
    if (!isEmail(email)) {
      setMistake({ text: text('ErrorCodeEmailValidation') ?? '' });
      dispatch(showMessage('ErrorCodeEmailValidation'));
      return;
    }
    const all = emails.includes(email) ? emails : [...emails, email];
    setEmails(all);
    setTyped('');
    return all;
  };
  const send = async () => {
    // Who typed an address and pressed send means it too
    const all = addItem();
    if (!all) return;
    if (!all.length) return void dispatch(showMessage('ErrorCodeEnterAtLeastOneValidEmail'));
    if (await dispatch(invitePeople(all))) setEmails([]);
  };
  const shareLink = async () => {
    try {
      await Share.share({ title: 'Lormo', message: link });
    } catch (error) {
      const isGivenUp = error instanceof Error && error.name === 'AbortError';
      // A browser that can't share
      if (!isGivenUp) void dispatch(copy(link, text('MasterCopiedToClipboard')));
    }
  };
  const picture = languageCode === 'tr' ? 'invitation_bg_tr' : languageCode === 'en' ? 'invitation_bg_en' : undefined;
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="UserSendInvitations" />
        <KeyboardScroll contentContainerStyle={styles.page}>
          {picture && (
            <Image source={ImageAssets[picture]} resizeMode="contain" style={{ width: '100%', height: height / 4 }} />
          )}
          <Text style={styles.title}>{text('UserInviteFriendsAndEarn')}</Text>
          <Text style={styles.center}>{text('UserInviteFriendsBenefitWholeLife')}</Text>
          <Html html={text('UserProfileUserInvitationsLine3')} style={styles.center} />
          {!!link && <SubmitButtonWhite text={text('UserShareInvitationLink')} onPress={shareLink} />}
          <View style={styles.line}>
            <View style={styles.fill}>
              <FormInput
                description={text('UserSharingIsGood')}
                placeholder={text('UserInvitationEmail')}
                inputMode="email"
                autoCapitalize="none"
                autoComplete="off"
                value={typed}
                error={mistake}
                onChangeText={(next) => {
                  setTyped(next);
                  setMistake(undefined);
                }}
                onSubmitEditing={addItem}
              />
            </View>
            <IconButton label={text('UserAddAddress') ?? ''} onPress={addItem} wrapperStyle={styles.icon}>
              <LormoIcons name="plus_circle" size={28} style={styles.blue} />
            </IconButton>
          </View>
          {emails.map((email) => (
            <View key={email} style={styles.email}>
              <Text style={[Letters.text, styles.fill]}>{email}</Text>
              <IconButton
                label={`${text('PaymentRemoveCode')}: ${email}`}
                onPress={() => setEmails(emails.filter((one) => one !== email))}
                wrapperStyle={styles.icon}
              >
                <LormoIcons name="cancel" size={16} style={styles.grey} />
              </IconButton>
            </View>
          ))}
        </KeyboardScroll>
        <FootBar text={text('UserSendInvitations')} onPress={send} />
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.card },
  page: { gap: Space.field, padding: Space.edge },
  title: { ...Letters.title, textAlign: 'center' },
  center: { ...Letters.text, textAlign: 'center' },
  line: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  fill: { flex: 1, minWidth: 0 },
  icon: { width: 44, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  email: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: Space.field,
    borderRadius: Corners.field,
    backgroundColor: Tones.ground,
  },
  blue: { color: Tones.action },
  grey: { color: Tones.quiet },
});
