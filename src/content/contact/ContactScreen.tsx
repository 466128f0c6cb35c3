import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { mistakesOf } from '@/core/refuse';
import { SocialMedia, URL_MAP } from '@/core/settings';
import { useDispatch, useSelector } from '@/core/state';
import { callPhone, openUrl, sendEmail } from '@/core/systemLinks';
import { userLanguage } from '@/core/user';
import { BaseScreen } from '@/ui/BaseScreen';
import { Choice } from '@/ui/Choice';
import { EmailField } from '@/ui/Fields';
import { FormInput } from '@/ui/FormInput';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { ModalCloseHeader } from '@/ui/ModalHeaders';
import { NotLoaded } from '@/ui/NotLoaded';
import { Skeleton } from '@/ui/Skeleton';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue, TextButton } from '@/ui/TextButton';
import { Letters, Space, Tones } from '@/ui/theme';
import { useForm } from '@/ui/useForm';
import { type Contact, loadData, submitForm } from './contact';
import { SocialMediaButtons } from './SocialMediaButtons';
import { WhiteCard } from './WhiteCard';

/** How to reach the agency, and a message to it. */
export function ContactScreen() {
  const languageCode = useSelector(userLanguage);
  const [contact, setContact] = useState<Contact | null>();
  const load = async () => {
    setContact(undefined);
    const { data } = await loadData(languageCode);
    setContact(data ?? null);
  };
  const begin = useEffectEvent(() => void load());
  // biome-ignore lint/correctness/useExhaustiveDependencies: each language has its own page
  useEffect(() => begin(), [languageCode]);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ModalCloseHeader titleKey="MasterContact" />
        {contact === undefined && <Skeleton height={72} count={6} color={Tones.card} />}
        {contact === null && <NotLoaded retry={load} />}
        {contact && (
          <KeyboardScroll contentContainerStyle={styles.page}>
            <Form contact={contact} />
            <Info contact={contact} />
            <SocialMediaButtons onPressSocial={(network) => openUrl(SocialMedia[network])} />
          </KeyboardScroll>
        )}
      </View>
    </BaseScreen>
  );
}

interface Props {
  readonly contact: Contact;
}
function Form({ contact }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const { form, field, refuse } = useForm({ email: '', phone: '', pnr: '', message: '' });
  const [subjectId, setSubjectId] = useState(0);
  const [mistake, setMistake] = useState<{ readonly text: string }>();
  const submit = async () => {
    const refused = await dispatch(submitForm({ ...form, subjectId }, contact));
    setMistake(mistakesOf(refused).find((one) => one.field === 'subjectId'));
    refuse(refused);
  };
  const required = (key: string) => `${text(key)} (${text('UserMandatory')})`;
  const [prompt, ...subjects] = contact.subjectList;
  return (
    <WhiteCard>
      <Text role="heading" aria-level={2} style={Letters.title}>
        {contact.FormTitle}
      </Text>
      <EmailField {...field('email')} description={required('UserEmail')} />
      <FormInput {...field('phone')} description={text('MasterPhone')} inputMode="tel" autoComplete="tel" />
      <FormInput {...field('pnr')} description={text('UserYourPnr')} autoCapitalize="characters" autoComplete="off" />
      <Choice
        description={text('UserSubject')}
        placeholder={prompt}
        value={subjectId || undefined}
        error={mistake}
        options={subjects.map((subject, place) => ({ value: place + 1, text: subject }))}
        onChange={(value) => {
          setSubjectId(Number(value));
          setMistake(undefined);
        }}
      />
      <FormInput
        {...field('message')}
        description={required('UserYourMessage')}
        multiline
        numberOfLines={5}
        submitBehavior="newline"
      />
      <SubmitButtonBlue text={text('MasterSend')} onPress={submit} />
    </WhiteCard>
  );
}

function Info({ contact: { Address, Email, PhoneNumber } }: Props) {
  const text = useText();
  const link = (tag: string, words: string | undefined, open: (words: string) => unknown) =>
    !!words && (
      <View key={tag}>
        <Text style={styles.tag}>{text(tag)}</Text>
        <TextButton text={words} textStyle={styles.link} parentStyle={styles.shrink} onPress={() => open(words)} />
      </View>
    );
  return (
    <WhiteCard>
      {link('UserAddress', Address, (place) => openUrl(URL_MAP + encodeURIComponent(place)))}
      {link('UserEmail', Email, (email) => sendEmail('', '', email))}
      {link('MasterPhone', PhoneNumber, (number) => callPhone(number.replace(/\s/g, '')))}
    </WhiteCard>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  page: { gap: Space.field, padding: Space.edge },
  shrink: { flexShrink: 1 },
  tag: { ...Letters.small, color: Tones.quiet },
  link: { ...Letters.text, color: Tones.action, textDecorationLine: 'underline' },
});
