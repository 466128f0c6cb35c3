import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { interpolate, useText } from '@/core/dictionary';
import { refreshPoints } from '@/core/memberDetails';
import { showPopup } from '@/core/popups';
import { useDispatch, useSelector } from '@/core/state';
import { pointToPrice, priceToPoint } from '@/refdata/currency';
import { formatAmount, formatMoney, isLess, isSameAmount, Money, ViewCurrency } from '@/refdata/money';
import { Checkbox } from '@/ui/Checkbox';
import { FormInput } from '@/ui/FormInput';
import { Warning } from '@/ui/InfoBox';
import { Sheet } from '@/ui/Sheet';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { Palette, Spacing, Typography } from '@/ui/theme';
import { capPointsWorth } from './totals';

interface Props {
  readonly isVisible: boolean;
  readonly close: () => void;
  /** Maximum that points can pay. */
  readonly limit: Money;
  /** The limit in its original currency, to convert it to points. */
  readonly price?: Money;
  readonly points: number;
  /** 0: no points. */
  readonly onUse: (points: number) => void;
}
/** Selects how many points to use: the full amount or a part. */
export const PointsSheet = (props: Props) => {
  const title = useText()('PaymentPayWithLormoPointUppercase');
  return (
    <Sheet title={title} isVisible={props.isVisible} closeModal={props.close}>
      {props.isVisible && <Content {...props} />}
    </Sheet>
  );
};

/** Up to two decimal places. */
const pattern = /^\d*\.?\d{0,2}$/;

function Content({ limit, price = limit, points, onUse, close }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const { TotalPoint, TotalUsablePoint } = useSelector(({ SessionTracer }) => SessionTracer.user.lormoPoint);
  const usable = TotalUsablePoint ?? 0;
  const pendingPoints = (TotalPoint ?? 0) - (TotalUsablePoint ?? TotalPoint ?? 0);
  // A cancelled ticket may have returned points
  useEffect(() => dispatch(refreshPoints()), [dispatch]);
  const [typed, setTyped] = useState(points ? `${points}` : '');
  const [isFullAmount, setFullAmount] = useState(false);
  const [error, setError] = useState<{ readonly text: string }>();
  const { currency } = limit;
  const getWorth = (count: number) => Money(dispatch(pointToPrice(count)), currency);
  const worth = getWorth(Number.parseFloat(typed) || 0);

  const change = (next: string) => {
    const amount = next.replace(',', '.');
    if (!pattern.test(amount)) return;
    setTyped(amount);
    setFullAmount(false);
    setError(undefined);
  };
  const requiredPoints = dispatch(priceToPoint(price));
  const coversLimit = requiredPoints <= usable;
  const all = Math.min(usable, requiredPoints);
  const toggleFullAmount = () => {
    setTyped(isFullAmount ? '' : `${all}`);
    setFullAmount(!isFullAmount);
    setError(undefined);
  };
  const getError = () => {
    const count = Number.parseFloat(typed);
    if (!count || !worth.amount) return text('PaymentWrongAmount');
    if (count > usable) return interpolate(text('ErrorCodePointValMaxValidation'), typed, usable);
    // Tolerates rounding errors
    if (isLess(Money(limit.amount + 0.05, currency), worth))
      return interpolate(text('ErrorCodePointValMaxPayment'), formatMoney(worth), formatMoney(limit));
  };
  const submit = () => {
    const message = typed ? getError() : undefined;
    if (message) {
      setError({ text: message });
      return showPopup({ message });
    }
    // Due to currency rounding, fewer points may seem to cover the limit
    onUse(isSameAmount(capPointsWorth(worth, limit), limit) ? all : Number.parseFloat(typed) || 0);
    close();
  };
  const line = (key: string, count?: number) =>
    count !== undefined && (
      <Text style={Typography.body}>
        {text(key)}: <Text style={Typography.headline}>{formatAmount(count)}</Text> ({formatMoney(getWorth(count))})
      </Text>
    );
  const balance = (
    <View>
      {line('FlightYourTotalPoints', TotalPoint)}
      {line('FlightYourUsablePoints', TotalUsablePoint)}
      {pendingPoints > 0 && <Text style={styles.pendingPoints}>{text('PaymentPointsLater')}</Text>}
    </View>
  );
  const continueWithoutPoints = () => {
    // Another purchase may have spent the chosen points
    onUse(0);
    close();
  };
  // Refunds can make the balance negative
  if (usable <= 0)
    return (
      <View style={styles.content}>
        {balance}
        <Text style={Typography.body}>
          {text(TotalUsablePoint === undefined ? 'MasterNotLoaded' : 'PaymentNoUsablePoints')}
        </Text>
        <SubmitButtonBlue text={text('PaymentCancelLormoPointPayment')} onPress={continueWithoutPoints} />
      </View>
    );
  return (
    <View style={styles.content}>
      {balance}
      <Checkbox
        checked={isFullAmount}
        title={text(coversLimit ? 'PaymentPayWholeWithPoints' : 'PaymentUseAllPoints')}
        onPress={toggleFullAmount}
        parentStyle={{ alignItems: 'flex-start' }}
      />
      <Text style={Typography.body}>
        {text(coversLimit ? 'ShoppingUseLormoPointsModalDescriptionApp' : 'PaymentPointsNotEnough')?.replaceAll(
          '%',
          '',
        )}
      </Text>
      <FormInput
        description={text('ShoppingDifferentAmount')}
        inputMode="decimal"
        value={typed}
        error={error}
        onChangeText={change}
        onSubmitEditing={submit}
      />
      <Text aria-live="polite" style={Typography.body}>
        {interpolate(text('ShoppingPointsInCurrency'), ViewCurrency(currency))}: {formatMoney(worth)}
      </Text>
      <Warning text={text('PaymentPointPaymentPointWillDecreaseNotice')} />
      <SubmitButtonBlue text={text(worth.amount ? 'PaymentUse' : 'PaymentCancelLormoPointPayment')} onPress={submit} />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.field, paddingBottom: Spacing.sheet },
  pendingPoints: { ...Typography.caption, color: Palette.muted },
});
