import { type ReactNode, useEffect } from 'react';
import { Image, StyleSheet } from 'react-native';
import { useBackButton } from '@/core/back';
import { useText } from '@/core/dictionary';
import { useLive } from '@/core/live';
import { resetRoute } from '@/core/navigation';
import { hold, useUnpaid } from '@/core/paying';
import { useDispatch } from '@/core/state';
import { Empty } from '@/ui/Empty';
import { ImageAssets } from '@/ui/ImageAssets';
import { Live } from '@/ui/Live';
import { Text } from '@/ui/Text';
import { Letters, Space, Tones } from '@/ui/theme';
import { forsakeCompletion, leaveCompletion, payment } from './pay';

interface Props<Bought> {
  /** Draws the success page. */
  readonly children: (bought: Bought) => ReactNode;
}
/** At the end of every payment: waits until the purchase is complete. */
export function Completion<Bought>({ children }: Props<Bought>) {
  const dispatch = useDispatch();
  const text = useText();
  const stage = useLive(payment, (current) => current?.stage);
  const bought = useLive(payment, (current) => current?.bought);
  const wait = useLive(payment, (current) => current?.purchase?.texts.wait);
  useEffect(hold, []);
  useEffect(() => forsakeCompletion, []);
  useUnpaid(stage === 'completing');
  useBackButton(() => dispatch(leaveCompletion()), stage === 'completing');
  if (stage === 'paid') return children(bought as Bought);
  if (stage !== 'completing')
    return (
      <Empty
        icon="credit_card"
        title={text('PaymentNothingHere')}
        buttonText={text('PaymentToHome')}
        onPress={() => dispatch(resetRoute())}
      />
    );
  return (
    <Live role="status" says={text(wait ?? 'PaymentStayHere')} aria-busy style={styles.page}>
      <Image source={ImageAssets.lormo_loading} resizeMode="contain" style={styles.animation} />
      <Text style={styles.text}>{text(wait ?? 'PaymentStayHere')}</Text>
    </Live>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Tones.sky },
  animation: { width: '100%', height: '60%' },
  text: { ...Letters.name, textAlign: 'center', paddingHorizontal: Space.group },
});
