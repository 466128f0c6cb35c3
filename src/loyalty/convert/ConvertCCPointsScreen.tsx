/*
 * Keeps the conversion on one screen and derives the step from state: without `queried` it shows
 * the card choice, with it the amount, and once `done` is set too, the result. The payment form is
 * created here and handed down, so a typed card survives from the query to the offer to save it.
 * `PointsQuery` hands its balance up through `show`, `Amount` reports typing and submitting, and
 * `convert` stores either an error or the result. While a bank payment is being completed, its own
 * view replaces the step.
 */
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useObservable } from '@/core/observable';
import { isSameId } from '@/core/reply';
import { createRequestGuard } from '@/core/requestGuard';
import { queryApi } from '@/core/session';
import { useDispatch, useSelector } from '@/core/state';
import { userIsMember } from '@/core/user';
import type { FormErrors } from '@/core/validate';
import { activePayment } from '@/payment/activePayment';
import { CardFields } from '@/payment/CardFields';
import { Completion } from '@/payment/Completion';
import { createPaymentForm, type ObservableForm } from '@/payment/form';
import { SavedCardList } from '@/payment/SavedCardList';
import { SavedCardsHint } from '@/payment/SavedCardsHint';
import { getUserCreditCards, type SavedCard } from '@/payment/savedCards';
import { formatMoney, Money } from '@/refdata/money';
import { BaseScreen } from '@/ui/BaseScreen';
import { Checkbox } from '@/ui/Checkbox';
import { FooterBar } from '@/ui/FooterBar';
import { FormInput } from '@/ui/FormInput';
import { focusView } from '@/ui/focus';
import { HeaderChatButton } from '@/ui/HeaderChatButton';
import { ImageAssets } from '@/ui/ImageAssets';
import { Warning } from '@/ui/InfoBox';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { SubmitButtonWhite } from '@/ui/TextButton';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import type { CardPoints } from './api';
import { ConversionResult } from './ConversionResult';
import { type ConvertedPoints, cardPointsPurchase, convertPoints, savedSubmitForm, submitForm } from './thunks';

/**
 * Stands outside the hook, so it outlives renders. Each call begins a request and returns a check
 * that tells whether it is still the newest.
 */
const startCardsRequest = createRequestGuard();
function useConvertibleCards() {
  const dispatch = useDispatch();
  const isMember = useSelector(userIsMember);
  const [cards, setCards] = useState<readonly SavedCard[]>([]);
  const [areMissing, setMissing] = useState(false);
  const load = async () => {
    // Taken before the membership check, so that signing out also outdates a request under way.
    // Otherwise its cards could reappear after the list was emptied.
    const isNewest = startCardsRequest();
    setMissing(false);
    if (!isMember) return setCards([]);
    const { data } = await dispatch(queryApi(getUserCreditCards, { fillCardDetails: true, forPointConversion: true }));
    // A late reply is dropped as a whole, since both the hint and the list belong to the newer
    // request by now.
    if (!isNewest()) return;
    // Without data the hint appears, and cards from an earlier load stay in the list. An empty
    // list is data too, so having no saved cards shows no hint.
    setMissing(!data);
    // Not a payment, so no security code is needed
    if (data) setCards(data.map((card) => ({ ...card, isCvvRequired: false })));
  };
  // As an effect event it calls the latest `load`, with the current `isMember`, without `load`
  // itself having to trigger the effect on each render.
  const startLoading = useEffectEvent(() => void load());
  // biome-ignore lint/correctness/useExhaustiveDependencies: reload the cards after signing in
  useEffect(() => startLoading(), [isMember]);
  return { cards, areMissing, load };
}

/** Passes the focus on when a step is left, since its button disappears. */
const useFocusAfterStep = () => useEffect(() => () => focusView(null), []);

/**
 * What the query hands to the later steps. Without `savedCard`, the card typed into the form is
 * meant.
 */
interface QueriedCard {
  readonly points: CardPoints;
  readonly savedCard?: SavedCard;
}
/** Converts bank card points to Lormo points in three steps: query, amount and result. */
export function ConvertCCPointsScreen() {
  const dispatch = useDispatch();
  // The function is passed, not called, so React uses it for the first render and then keeps that
  // form. A new form on each render would lose the typed card.
  const [form] = useState(createPaymentForm);
  const saved = useConvertibleCards();
  const [queried, setQueried] = useState<QueriedCard>();
  const [amount, setAmount] = useState('');
  const [error, setError] = useState<FormErrors<'amount'>>();
  const [done, setDone] = useState<ConvertedPoints>();
  const isCompleting = useObservable(activePayment, (current) => current?.stage === 'completing');
  const change = (typed: string) => {
    setAmount(typed);
    setError(undefined);
  };
  // Serves both directions: a card leads on to the amount, undefined leads back to the query. The
  // amount and its error are cleared because they belonged to the balance shown before.
  const show = (next: QueriedCard | undefined) => {
    change('');
    setQueried(next);
  };
  const convert = async () => {
    const result = queried && (await dispatch(convertPoints(form, { amount, ...queried })));
    // A refusal is recognised by its `field` and shown at the input. Everything else goes into
    // `done`: a result opens the last step, while undefined keeps the amount step open with its
    // text.
    if (result && 'field' in result) setError(result);
    else setDone(result);
  };
  const renderStage = () => {
    // Has to come first, because `queried` is still set while the payment completes. The amount
    // step is unmounted meanwhile, but its text and error live in this component and are there
    // when it returns.
    if (isCompleting) return <Completion>{() => null}</Completion>;
    if (queried && done)
      return <ConversionResult form={form} savedCard={queried.savedCard} points={queried.points} {...done} />;
    if (queried)
      return (
        <Amount
          {...queried}
          {...{ amount, error, onChange: change, onSubmit: convert }}
          onChangeCard={() => show(undefined)}
        />
      );
    return <PointsQuery form={form} saved={saved} show={show} />;
  };
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="UserCCPointConvertCaption">
          <HeaderChatButton />
        </ScreenHeader>
        {renderStage()}
      </View>
    </BaseScreen>
  );
}

interface QueryProps {
  readonly form: ObservableForm;
  readonly saved: ReturnType<typeof useConvertibleCards>;
  readonly show: (queried: QueriedCard) => void;
}
function PointsQuery({ form, saved: { cards, areMissing, load }, show }: QueryProps) {
  useFocusAfterStep();
  const dispatch = useDispatch();
  const text = useText();
  // Undefined until the user picks an option, which lets the default below follow the form and the
  // list.
  const [cardSource, setCardSource] = useState<'saved' | 'new'>();
  const savedId = useObservable(form, ({ chosen }) => chosen.savedId);
  // Don't close the form when saved cards arrive late
  const isTyping = useObservable(form, ({ card }) => !!card.number);
  // An explicit pick wins, otherwise a typed number decides. With two saved cards and an empty
  // form the result is true. If a number was begun before the cards arrived, the default is
  // `'new'` and the result false. Without cards it is false whatever was picked.
  const isSaved = cards.length > 0 && (cardSource ?? (isTyping ? 'new' : 'saved')) === 'saved';
  const submit = async () => {
    // `savedId` may match no card in the list, for instance before one is chosen. In that case the
    // form gets an error for the list and no request is sent.
    const saved = isSaved ? cards.find(({ id }) => isSameId(id, savedId)) : undefined;
    if (isSaved && !saved) {
      const error = { text: text('PaymentChooseSavedCard') ?? '' };
      return form.update((old) => ({ ...old, errors: { saved: error } }));
    }
    // Points move the screen on to the amount. An empty result leaves this step open with the card
    // as it was entered.
    const points = await dispatch(saved ? savedSubmitForm(saved) : submitForm(form));
    if (points) show({ points, savedCard: saved });
  };
  const option = (name: 'saved' | 'new', titleKey: string, content: ReactNode) => {
    // Both sides are booleans, so just one option is open: when `isSaved` is false, `'saved'`
    // gives false and `'new'` gives true. With no saved cards the radio buttons are left out and
    // the new card's fields are simply open.
    const isOpen = isSaved === (name === 'saved');
    return (
      <View style={styles.cardOptions}>
        {cards.length > 0 && (
          <Checkbox isRadio checked={isOpen} title={text(titleKey)} onPress={() => setCardSource(name)} />
        )}
        {isOpen && content}
      </View>
    );
  };
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page}>
        <View style={styles.card}>
          <Text style={Typography.body}>{text('UserCCPointConvertCaptionHelper')}</Text>
          <Image source={ImageAssets.banks_02} resizeMode="contain" style={styles.banks} />
        </View>
        <View style={styles.card} role={cards.length ? 'radiogroup' : undefined}>
          {areMissing && <SavedCardsHint textKey="PaymentCardsMissing" button="PaymentTryAgain" onPress={load} />}
          {cards.length > 0 &&
            option(
              'saved',
              'ConvertCCPointsInquiryStoredCard',
              <SavedCardList form={form} purchase={cardPointsPurchase} cards={cards} />,
            )}
          {option('new', 'ConvertCCPointsInqureNewCard', <CardFields form={form} purchase={cardPointsPurchase} />)}
        </View>
      </KeyboardScroll>
      <FooterBar text={text('UserQueryPoints')} onPress={submit} />
    </>
  );
}

interface AmountProps extends QueriedCard {
  /**
   * Kept as text, since a number couldn't hold unfinished input such as `12.`.
   */
  readonly amount: string;
  readonly error?: FormErrors<'amount'>;
  readonly onChange: (amount: string) => void;
  readonly onSubmit: () => unknown;
  readonly onChangeCard: () => unknown;
}
/** Up to two decimal places. */
const pattern = /^\d*\.?\d{0,2}$/;

/**
 * Shows the balance and takes the amount. With a balance of 0 there is no input, and the footer
 * button leads back to the card choice instead of converting.
 */
function Amount({ points, amount, error, onChange, onSubmit, onChangeCard }: AmountProps) {
  useFocusAfterStep();
  const text = useText();
  const hasPoints = points.point > 0;
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page}>
        <View style={styles.card}>
          <Text style={Typography.body}>
            {text('PaymentYourCardProgram')}: <Text style={Typography.headline}>{points.program}</Text>
          </Text>
          <Text style={Typography.body}>{text('PaymentYourPointInTurkishLiras')}</Text>
          <Text style={styles.points}>{formatMoney(Money(points.point, points.currency))}</Text>
          {hasPoints ? (
            <>
              <FormInput
                description={text('UserConvertPointValue')}
                inputMode="decimal"
                value={amount}
                error={error}
                onChangeText={(typed) => {
                  // A decimal comma is turned into a point before the check, so `12,5` is kept as
                  // `12.5`. Text that doesn't fit, such as `1.234` or `1a`, isn't passed on, and
                  // the field keeps its last value. Empty text and a lone `.` do pass, so a value
                  // accepted here needn't be a valid amount.
                  const next = typed.replace(',', '.');
                  if (pattern.test(next)) onChange(next);
                }}
                onSubmitEditing={onSubmit}
              />
              <Warning text={text('UserCCPointConvertRefundRule')} />
              <SubmitButtonWhite text={text('ConvertCCPointsAnotherCard')} onPress={onChangeCard} />
            </>
          ) : (
            <Text role="status" style={Typography.body}>
              {text('ConvertCCPointsNoPoints')}
            </Text>
          )}
        </View>
      </KeyboardScroll>
      <FooterBar
        text={text(hasPoints ? 'ConvertCCPointsConvert' : 'ConvertCCPointsAnotherCard')}
        onPress={hasPoints ? onSubmit : onChangeCard}
      />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.background },
  page: { gap: Spacing.field, padding: Spacing.edge },
  card: { gap: Spacing.field, padding: Spacing.edge, borderRadius: Radius.card, backgroundColor: Palette.card },
  banks: { width: '100%', height: 64 },
  cardOptions: { gap: 8 },
  points: { ...Typography.title, color: Palette.action },
});
