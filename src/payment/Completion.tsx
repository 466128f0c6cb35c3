/*
 * Follows the stage of the active payment: a waiting page while it is completing, the caller's
 * success page once it is paid, and otherwise an empty state with a way home. While mounted, it
 * holds the payment lock and marks the payment as shown; unmounting detaches it again.
 */
import { type ReactNode, useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useBackButton } from '@/core/backButton';
import { useText } from '@/core/dictionary';
import { resetRoute } from '@/core/navigation';
import { useObservable } from '@/core/observable';
import { acquirePaymentLock, useUnfinishedPayment } from '@/core/paymentLock';
import { useDispatch } from '@/core/state';
import { EmptyState } from '@/ui/EmptyState';
import { ImageAssets } from '@/ui/ImageAssets';
import { LiveRegion } from '@/ui/LiveRegion';
import { Text } from '@/ui/Text';
import { Palette, Spacing, Typography } from '@/ui/theme';
import { activePayment, updatePayment } from './activePayment';
import { detachCompletion, leaveCompletion } from './pay';

interface Props<Bought> {
  /** Renders the success page. */
  readonly children: (result: Bought) => ReactNode;
}
/** Shows progress until the purchase is complete. */
export function Completion<Bought>({ children }: Props<Bought>) {
  const dispatch = useDispatch();
  const text = useText();
  const stage = useObservable(activePayment, (current) => current?.stage);
  const result = useObservable(activePayment, (current) => current?.result);
  const wait = useObservable(activePayment, (current) => current?.purchase?.texts.wait);
  // What `acquirePaymentLock` returns serves as the cleanup, which React runs on unmounting.
  useEffect(acquirePaymentLock, []);
  // Runs once on mounting. The returned `detachCompletion` is not called here but when the page
  // goes away.
  useEffect(() => {
    updatePayment(activePayment.get()?.id ?? '', { isShown: true });
    return detachCompletion;
  }, []);
  // Both hooks apply only while completing, so the success page and the empty state can be left
  // normally. They must stay above the early returns, as hooks have to run in the same order on
  // each render.
  useUnfinishedPayment(stage === 'completing');
  useBackButton(() => dispatch(leaveCompletion()), stage === 'completing');
  // The shared payment doesn't know `Bought`, so the caller must pair `children` with the right
  // kind of purchase. It is called as a plain function: hooks used directly in it would count as
  // hooks of this component and break when the stage changes.
  if (stage === 'paid') return children(result as Bought);
  // Also covers the case without an active payment, where `stage` is undefined.
  if (stage !== 'completing')
    return (
      <EmptyState
        icon="credit_card"
        title={text('PaymentNothingHere')}
        buttonText={text('PaymentToHome')}
        onPress={() => dispatch(resetRoute())}
      />
    );
  return (
    <View aria-busy style={styles.page}>
      <Image source={ImageAssets.lormo_loading} resizeMode="contain" style={styles.animation} />
      <LiveRegion role="status" announcement={text(wait ?? 'PaymentStayHere')}>
        <Text style={styles.text}>{text(wait ?? 'PaymentStayHere')}</Text>
      </LiveRegion>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Palette.sky },
  animation: { width: '100%', height: '60%' },
  text: { ...Typography.headline, textAlign: 'center', paddingHorizontal: Spacing.group },
});
