import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackButton } from '@/core/backButton';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useObservable } from '@/core/observable';
import { useUnfinishedPayment } from '@/core/paymentLock';
import { URL_3D_RETURN_URL } from '@/core/settings';
import { useDispatch } from '@/core/state';
import { BaseScreen } from '@/ui/BaseScreen';
import { EmptyState } from '@/ui/EmptyState';
import { LoadError } from '@/ui/LoadError';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Palette } from '@/ui/theme';
import { WebFrame } from '@/ui/WebFrame';
import { activePayment } from './pay';
import { parseReturnUrl } from './returnUrl';

/** The bank's 3-D Secure page. Shows the current payment and passes on the result. */
export function BankScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const url = useObservable(activePayment, (current) => current?.bankUrl);
  const [isMissing, setMissing] = useState(false);
  useUnfinishedPayment();
  const leave = () => {
    const onResult = activePayment.get()?.onResult;
    if (onResult) onResult();
    else dispatch(navigate('BACK'));
    return true;
  };
  useBackButton(leave);
  useEffect(() => {
    const { id } = activePayment.get() ?? {};
    return () => {
      const current = activePayment.get();
      // A new payment may have started during the transition
      if (current?.id === id) current?.onResult?.();
    };
  }, []);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader title={text('PaymentBankPage')} onBackPress={() => () => leave()} />
        {url && isMissing ? (
          <LoadError onRetry={() => setMissing(false)} />
        ) : url ? (
          <WebFrame
            isSingleLoad
            url={url}
            title={text('PaymentBankFrame')}
            opensApps
            onUrlChange={(shown) => {
              const result = parseReturnUrl(shown, URL_3D_RETURN_URL);
              if (result) activePayment.get()?.onResult?.(result);
            }}
            onLoadError={() => setMissing(true)}
          />
        ) : (
          <EmptyState icon="credit_card" title={text('PaymentNothingHere')} />
        )}
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Palette.card } });
