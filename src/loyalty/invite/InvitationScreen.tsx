import { useEffect, useState } from 'react';
import { Image, Share, StyleSheet, useWindowDimensions, View } from 'react-native';
import { copyToClipboard } from '@/core/copyToClipboard';
import { useText } from '@/core/dictionary';
import { isEmail, normalizeEmail } from '@/core/email';
import { showMessage } from '@/core/popups';
import { type Id, id, record } from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { queryApi } from '@/core/session';
import { URL_GET_INVITATION_LINK, URL_INVITATION_BASE } from '@/core/settings';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { BaseScreen } from '@/ui/BaseScreen';
import { FooterBar } from '@/ui/FooterBar';
import { FormInput } from '@/ui/FormInput';
import { getReturnKeyProps } from '@/ui/getReturnKeyProps';
import { Html } from '@/ui/Html';
import { IconButton } from '@/ui/IconButton';
import { ImageAssets } from '@/ui/ImageAssets';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { LormoIcons } from '@/ui/LormoIcons';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { SubmitButtonWhite } from '@/ui/TextButton';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { invitePeople } from './invite';

const InvitationCode = record({ Code: id });
const getInvitationLink = (userId: Id, header: SecurityHeaderModel) =>
  post(URL_GET_INVITATION_LINK, header, { userId }, (body) => {
    const code = InvitationCode(body)?.Code;
    return { link: code ? `${URL_INVITATION_BASE}${code}` : '' };
  });

export function InvitationScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const userId = useSelector(({ SessionTracer }) => SessionTracer.user.authData.userId);
  const { height } = useWindowDimensions();
  const [link, setLink] = useState('');
  const [emails, setEmails] = useState<readonly string[]>([]);
  const [typed, setTyped] = useState('');
  const [error, setError] = useState<{ readonly text: string }>();
  useEffect(() => {
    if (!userId) return;
    let isMounted = true;
    void dispatch(queryApi(getInvitationLink, userId)).then(({ data }) => {
      if (isMounted && data) setLink(data.link);
    });
    return () => {
      isMounted = false;
    };
  }, [dispatch, userId]);

  const addItem = () => {
    const email = normalizeEmail(typed);
    if (!email) return emails;
    if (!isEmail(email)) {
      setError({ text: text('ErrorCodeEmailValidation') ?? '' });
      dispatch(showMessage('ErrorCodeEmailValidation'));
      return;
    }
    const all = emails.includes(email) ? emails : [...emails, email];
    setEmails(all);
    setTyped('');
    return all;
  };
  const send = async () => {
    // Include an address that was typed but not added
    const all = addItem();
    if (!all) return;
    if (!all.length) return void dispatch(showMessage('ErrorCodeEnterAtLeastOneValidEmail'));
    if (await dispatch(invitePeople(all))) setEmails([]);
  };
  const shareLink = async () => {
    try {
      await Share.share({ title: 'Lormo', message: link });
    } catch (error) {
      const isAborted = error instanceof Error && error.name === 'AbortError';
      // Sharing isn't supported
      if (!isAborted) void dispatch(copyToClipboard(link, text('MasterCopiedToClipboard')));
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
                error={error}
                onChangeText={(next) => {
                  setTyped(next);
                  setError(undefined);
                }}
                // The keyboard stays open for the next address
                {...getReturnKeyProps(true)}
                onSubmitEditing={addItem}
              />
            </View>
            <IconButton label={text('UserAddAddress') ?? ''} onPress={addItem} wrapperStyle={styles.icon}>
              <LormoIcons name="plus_circle" size={28} style={styles.blue} />
            </IconButton>
          </View>
          {emails.map((email) => (
            <View key={email} style={styles.email}>
              <Text style={[Typography.body, styles.fill]}>{email}</Text>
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
        <FooterBar text={text('UserSendInvitations')} onPress={send} />
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.card },
  page: { gap: Spacing.field, padding: Spacing.edge },
  title: { ...Typography.title, textAlign: 'center' },
  center: { ...Typography.body, textAlign: 'center' },
  line: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  fill: { flex: 1, minWidth: 0 },
  icon: { width: 44, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  email: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: Spacing.field,
    borderRadius: Radius.field,
    backgroundColor: Palette.background,
  },
  blue: { color: Palette.action },
  grey: { color: Palette.muted },
});
