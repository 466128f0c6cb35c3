/*
 * Shows the bank's page for the active payment and watches its addresses for the return address. A
 * recognized result goes to the payment's `onResult`; this screen doesn't navigate by itself.
 * Without a bank address it shows an empty state, and after a failed load an error with a retry.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useObservable } from '@/core/observable';
import { useUnfinishedPayment } from '@/core/paymentLock';
import { URL_3D_RETURN_URL } from '@/core/settings';
import { useSwipeBack } from '@/core/swipeBack';
import { BaseScreen } from '@/ui/BaseScreen';
import { EmptyState } from '@/ui/EmptyState';
import { LoadError } from '@/ui/LoadError';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Palette } from '@/ui/theme';
import { WebFrame } from '@/ui/WebFrame';
import { activePayment } from './activePayment';
import { parseReturnUrl } from './returnUrl';

/** The bank's 3-D Secure page. Shows the current payment and passes on the result. */
export function BankScreen() {
  const text = useText();
  const url = useObservable(activePayment, (current) => current?.bankUrl);
  // A failed load replaces the web frame with the error. Retrying resets this flag, which mounts a
  // new frame and so loads the page from the start.
  const [isMissing, setMissing] = useState(false);
  useUnfinishedPayment();
  // An accidental swipe would interrupt the payment
  useSwipeBack(() => true, true);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader title={text('PaymentBankPage')} />
        {url && isMissing ? (
          <LoadError onRetry={() => setMissing(false)} />
        ) : url ? (
          <WebFrame
            isSingleLoad
            url={url}
            title={text('PaymentBankFrame')}
            opensApps
            onUrlChange={(shown) => {
              // Addresses that give no result, such as the bank's own steps, are ignored.
              const result = parseReturnUrl(shown, URL_3D_RETURN_URL);
              // Reads the payment at the time of the event, not the one from the last render.
              // Without a payment or a handler, nothing happens.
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
