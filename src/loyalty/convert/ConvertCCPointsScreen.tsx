import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { latest } from '@/core/latest';
import { useLive } from '@/core/live';
import type { Refused } from '@/core/refuse';
import { ask } from '@/core/session';
import { useDispatch, useSelector } from '@/core/state';
import { userIsMember } from '@/core/user';
import { CardFields } from '@/payment/CardFields';
import { CardsHint } from '@/payment/CardsHint';
import { Completion } from '@/payment/Completion';
import { type LiveForm, startForm } from '@/payment/form';
import { payment } from '@/payment/pay';
import { SavedCardList } from '@/payment/SavedCardList';
import { getUserCreditCards, type SavedCard } from '@/payment/savedCards';
import { Money, showMoney } from '@/refdata/money';
import { BaseScreen } from '@/ui/BaseScreen';
import { Checkbox } from '@/ui/Checkbox';
import { FootBar } from '@/ui/FootBar';
import { FormInput } from '@/ui/FormInput';
import { HeaderChat } from '@/ui/HeaderChat';
import { ImageAssets } from '@/ui/ImageAssets';
import { Warning } from '@/ui/InfoBox';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { SubmitButtonWhite } from '@/ui/TextButton';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { ConversionResult } from './ConversionResult';
import type { CardPoints } from './calls';
import { type Converted, convertPoints, pointCard, savedSubmitForm, submitForm } from './steps';

const nextCards = latest();
/** The member's cards whose points can be converted. */
function useCards() {
  const dispatch = useDispatch();
  const isMember = useSelector(userIsMember);
  const [cards, setCards] = useState<readonly SavedCard[]>([]);
  const [areMissing, setMissing] = useState(false);
  const load = async () => {
    const isNewest = nextCards();
    setMissing(false);
    if (!isMember) return setCards([]);
    const { data } = await dispatch(ask(getUserCreditCards, { fillCardDetails: true, forPointConversion: true }));
    if (!isNewest()) return;
    setMissing(!data);
    // Nothing is paid here, so no security code is asked for
    if (data) setCards(data.map((card) => ({ ...card, isCvvRequired: false })));
  };
  const begin = useEffectEvent(() => void load());
  // biome-ignore lint/correctness/useExhaustiveDependencies: who signs in here has other cards
  useEffect(() => begin(), [isMember]);
  return { cards, areMissing, load };
}

interface Asked {
  readonly points: CardPoints;
  readonly saved?: SavedCard;
}
/** Points of a bank's card become Lormo points: ask how many there are, choose an amount, hear how it went. */
export function ConvertCCPointsScreen() {
  const dispatch = useDispatch();
  const [form] = useState(startForm);
  const saved = useCards();
  const [asked, setAsked] = useState<Asked>();
  const [amount, setAmount] = useState('');
  const [mistake, setMistake] = useState<Refused<'amount'>>();
  const [done, setDone] = useState<Converted>();
  const isCompleting = useLive(payment, (current) => current?.stage === 'completing');
  const change = (typed: string) => {
    setAmount(typed);
    setMistake(undefined);
  };
  const show = (next: Asked | undefined) => {
    change('');
    setAsked(next);
  };
  const convert = async () => {
    const result = asked && (await dispatch(convertPoints(form, { amount, ...asked })));
    if (result && 'field' in result) setMistake(result);
    else setDone(result);
  };
  const stage = () => {
    if (isCompleting) return <Completion>{() => null}</Completion>;
    if (asked && done) return <ConversionResult form={form} saved={asked.saved} points={asked.points} {...done} />;
    if (asked) return <Amount {...asked} {...{ amount, mistake, change, convert }} another={() => show(undefined)} />;
    return <Query form={form} saved={saved} show={show} />;
  };
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="UserCCPointConvertCaption">
          <HeaderChat />
        </ScreenHeader>
        {stage()}
      </View>
    </BaseScreen>
  );
}

interface QueryProps {
  readonly form: LiveForm;
  readonly saved: ReturnType<typeof useCards>;
  readonly show: (asked: Asked) => void;
}
function Query({ form, saved: { cards, areMissing, load }, show }: QueryProps) {
  const dispatch = useDispatch();
  const text = useText();
  const [way, setWay] = useState<'saved' | 'new'>();
  const savedId = useLive(form, ({ chosen }) => chosen.savedId);
  // Cards that come late don't close the form that somebody types into
  const isTyping = useLive(form, ({ card }) => !!card.number);
  const isSaved = cards.length > 0 && (way ?? (isTyping ? 'new' : 'saved')) === 'saved';
  const submit = async () => {
    const saved = isSaved ? cards.find(({ id }) => id === savedId) : undefined;
    if (isSaved && !saved) {
      const mistake = { text: text('PaymentChooseSavedCard') ?? '' };
      return form.change((old) => ({ ...old, mistakes: { saved: mistake } }));
    }
    const points = await dispatch(saved ? savedSubmitForm(saved) : submitForm(form));
    if (points) show({ points, saved });
  };
  const option = (name: 'saved' | 'new', titleKey: string, content: ReactNode) => {
    const isOpen = isSaved === (name === 'saved');
    return (
      <View style={styles.way}>
        {cards.length > 0 && <Checkbox isRadio checked={isOpen} title={text(titleKey)} onPress={() => setWay(name)} />}
        {isOpen && content}
      </View>
    );
  };
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page}>
        <View style={styles.card}>
          <Text style={Letters.text}>{text('UserCCPointConvertCaptionHelper')}</Text>
          <Image source={ImageAssets.banks_02} resizeMode="contain" style={styles.banks} />
        </View>
        <View style={styles.card} role={cards.length ? 'radiogroup' : undefined}>
          {areMissing && <CardsHint says="PaymentCardsMissing" button="PaymentTryAgain" onPress={load} />}
          {cards.length > 0 &&
            option(
              'saved',
              'ConvertCCPointsInquiryStoredCard',
              <SavedCardList form={form} purchase={pointCard} cards={cards} />,
            )}
          {option('new', 'ConvertCCPointsInqureNewCard', <CardFields form={form} purchase={pointCard} />)}
        </View>
      </KeyboardScroll>
      <FootBar text={text('UserQueryPoints')} onPress={submit} />
    </>
  );
}

interface AmountProps extends Asked {
  readonly amount: string;
  readonly mistake?: Refused<'amount'>;
  readonly change: (amount: string) => void;
  readonly convert: () => unknown;
  readonly another: () => unknown;
}
/** Digits, at most one point, at most two digits after it. */
const pattern = /^\d*\.?\d{0,2}$/;

function Amount({ points, amount, mistake, change, convert, another }: AmountProps) {
  const text = useText();
  const hasPoints = points.point > 0;
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page}>
        <View style={styles.card}>
          <Text style={Letters.text}>
            {text('PaymentYourCardProgram')}: <Text style={Letters.name}>{points.program}</Text>
          </Text>
          <Text style={Letters.text}>{text('PaymentYourPointInTurkishLiras')}</Text>
          <Text style={styles.points}>{showMoney(Money(points.point, points.currency))}</Text>
          {hasPoints ? (
            <>
              <FormInput
                description={text('UserConvertPointValue')}
                inputMode="decimal"
                value={amount}
                error={mistake}
                onChangeText={(typed) => {
                  const next = typed.replace(',', '.');
                  if (pattern.test(next)) change(next);
                }}
                onSubmitEditing={convert}
              />
              <Warning text={text('UserCCPointConvertRefundRule')} />
              <SubmitButtonWhite text={text('ConvertCCPointsAnotherCard')} onPress={another} />
            </>
          ) : (
            <Text role="status" style={Letters.text}>
              {text('ConvertCCPointsNoPoints')}
            </Text>
          )}
        </View>
      </KeyboardScroll>
      <FootBar
        text={text(hasPoints ? 'ConvertCCPointsConvert' : 'ConvertCCPointsAnotherCard')}
        onPress={hasPoints ? convert : another}
      />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  page: { gap: Space.field, padding: Space.edge },
  card: { gap: Space.field, padding: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.card },
  banks: { width: '100%', height: 64 },
  way: { gap: 8 },
  points: { ...Letters.title, color: Tones.action },
});
