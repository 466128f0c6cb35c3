import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackButton } from '@/core/back';
import { useText } from '@/core/dictionary';
import { useLive } from '@/core/live';
import { navigate } from '@/core/navigation';
import { useUnpaid } from '@/core/paying';
import { URL_3D_RETURN_URL } from '@/core/settings';
import { useDispatch } from '@/core/state';
import { BaseScreen } from '@/ui/BaseScreen';
import { Empty } from '@/ui/Empty';
import { NotLoaded } from '@/ui/NotLoaded';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Tones } from '@/ui/theme';
import { WebFrame } from '@/ui/WebFrame';
import { payment } from './pay';
import { readReturn } from './returnAddress';

/** The bank's page, for every product. It only draws the payment under way, and hands on the bank's answer. */
export function BankScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const address = useLive(payment, (current) => current?.address);
  const [isMissing, setMissing] = useState(false);
  useUnpaid();
  const turnBack = () => {
    const answer = payment.get()?.answer;
    if (answer) answer();
    else dispatch(navigate('BACK'));
    return true;
  };
  useBackButton(turnBack);
  useEffect(() => {
    const { id } = payment.get() ?? {};
    return () => {
      const current = payment.get();
      // Another one may have begun while the screen was sliding out
      if (current?.id === id) current?.answer?.();
    };
  }, []);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader title={text('PaymentBankPage')} onBackPress={() => () => turnBack()} />
        {address && isMissing ? (
          <NotLoaded retry={() => setMissing(false)} />
        ) : address ? (
          <WebFrame
            isOnce
            url={address}
            title={text('PaymentBankFrame')}
            opensApps
            onAddress={(shown) => {
              const said = readReturn(shown, URL_3D_RETURN_URL);
              if (said) payment.get()?.answer?.(said);
            }}
            onLoadError={() => setMissing(true)}
          />
        ) : (
          <Empty icon="credit_card" title={text('PaymentNothingHere')} />
        )}
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Tones.card } });
