import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { renewPoints } from '@/core/details';
import { fill, useText } from '@/core/dictionary';
import { showPopup } from '@/core/popups';
import { useDispatch, useSelector } from '@/core/state';
import { pointToPrice, priceToPoint } from '@/refdata/currency';
import { isLess, isSame, type Money, Money as money, showMoney, ViewCurrency } from '@/refdata/money';
import { Checkbox } from '@/ui/Checkbox';
import { FormInput } from '@/ui/FormInput';
import { Warning } from '@/ui/InfoBox';
import { Sheet } from '@/ui/Sheet';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { Letters, Space, Tones } from '@/ui/theme';

import { cappedWorth } from './sums';

interface Props {
  readonly isVisible: boolean;
  readonly close: () => void;
  /** What points may pay at most. */
  readonly limit: Money;
  /** The limit as the server told it, where it counts from that. */
  readonly price?: Money;
  readonly points: number;
  /** 0: no points. */
  readonly use: (points: number) => void;
}
/** How many of the member's points pay: all that is due, or an amount of their own. */
export const PointsSheet = (props: Props) => {
  const title = useText()('PaymentPayWithLormoPointUppercase');
  return (
    <Sheet title={title} isVisible={props.isVisible} closeModal={props.close}>
      {props.isVisible && <Content {...props} />}
    </Sheet>
  );
};

/** Digits, at most one point, at most two digits after it. */
const pattern = /^\d*\.?\d{0,2}$/;

function Content({ limit, price = limit, points, use, close }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const { TotalPoint, TotalUsablePoint } = useSelector(({ SessionTracer }) => SessionTracer.user.lormoPoint);
  const usable = TotalUsablePoint ?? 0;
  const later = (TotalPoint ?? 0) - (TotalUsablePoint ?? TotalPoint ?? 0);
  // They may have come back from a ticket that was cancelled meanwhile
  useEffect(() => dispatch(renewPoints()), [dispatch]);
  const [typed, setTyped] = useState(points ? `${points}` : '');
  const [isWhole, setWhole] = useState(false);
  const [mistake, setMistake] = useState<{ readonly text: string }>();
  const { currency } = limit;
  const worthOf = (count: number) => money(dispatch(pointToPrice(count)), currency);
  const worth = worthOf(Number.parseFloat(typed) || 0);

  const change = (next: string) => {
    const amount = next.replace(',', '.');
    if (!pattern.test(amount)) return;
    setTyped(amount);
    setWhole(false);
    setMistake(undefined);
  };
  const needed = dispatch(priceToPoint(price));
  const isEnough = needed <= usable;
  const all = Math.min(usable, needed);
  const payWhole = () => {
    setTyped(isWhole ? '' : `${all}`);
    setWhole(!isWhole);
    setMistake(undefined);
  };
  const refusal = () => {
    const count = Number.parseFloat(typed);
    if (!count || !worth.amount) return text('PaymentWrongAmount');
    if (count > usable) return fill(text('ErrorCodePointValMaxValidation'), typed, usable);
    // A cent more comes from rounding
    if (isLess(money(limit.amount + 0.05, currency), worth))
      return fill(text('ErrorCodePointValMaxPayment'), showMoney(worth), showMoney(limit));
  };
  const submit = () => {
    const wrong = typed ? refusal() : undefined;
    if (wrong) {
      setMistake({ text: wrong });
      return showPopup({ message: wrong });
    }
    // Rounded to another currency's cents, fewer points can seem to be enough
    use(isSame(cappedWorth(worth, limit), limit) ? all : Number.parseFloat(typed) || 0);
    close();
  };
  const line = (key: string, count?: number) =>
    count !== undefined && (
      <Text style={Letters.text}>
        {text(key)}: <Text style={Letters.name}>{count}</Text> ({showMoney(worthOf(count))})
      </Text>
    );
  const balance = (
    <View>
      {line('FlightYourTotalPoints', TotalPoint)}
      {line('FlightYourUsablePoints', TotalUsablePoint)}
      {later > 0 && <Text style={styles.later}>{text('PaymentPointsLater')}</Text>}
    </View>
  );
  // Who has given a trip back may owe the points that it had earned
  if (usable <= 0)
    return (
      <View style={styles.content}>
        {balance}
        <Text style={Letters.text}>
          {text(TotalUsablePoint === undefined ? 'MasterNotLoaded' : 'PaymentNoUsablePoints')}
        </Text>
        <SubmitButtonBlue text={text('PaymentCancelLormoPointPayment')} onPress={close} />
      </View>
    );
  return (
    <View style={styles.content}>
      {balance}
      <Checkbox
        checked={isWhole}
        title={text(isEnough ? 'PaymentPayWholeWithPoints' : 'PaymentUseAllPoints')}
        onPress={payWhole}
        parentStyle={{ alignItems: 'flex-start' }}
      />
      <Text style={Letters.text}>
        {text(isEnough ? 'ShoppingUseLormoPointsModalDescriptionApp' : 'PaymentPointsNotEnough')?.replaceAll('%', '')}
      </Text>
      <FormInput
        description={text('ShoppingDifferentAmount')}
        inputMode="decimal"
        value={typed}
        error={mistake}
        onChangeText={change}
        onSubmitEditing={submit}
      />
      <Text aria-live="polite" style={Letters.text}>
        {fill(text('ShoppingPointsInCurrency'), ViewCurrency(currency))}: {showMoney(worth)}
      </Text>
      <Warning text={text('PaymentPointPaymentPointWillDecreaseNotice')} />
      <SubmitButtonBlue text={text(worth.amount ? 'PaymentUse' : 'PaymentCancelLormoPointPayment')} onPress={submit} />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: Space.field, paddingBottom: Space.sheet },
  later: { ...Letters.small, color: Tones.quiet },
});
