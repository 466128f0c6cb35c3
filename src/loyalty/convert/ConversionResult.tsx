/*
 * Confirms a conversion and, where a monthly repetition is possible, lets the user order it before
 * leaving. For a card that was saved already, the footer button places the order through `finish`.
 * A typed card has to be saved first, so ticking the box replaces the footer with a form that
 * saves it, and the id from that reply goes into the order. The tick, the id and the payment form
 * passed in by the screen link these steps.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { closeScreen } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import type { Id } from '@/core/reply';
import { queryApi } from '@/core/session';
import { useDispatch } from '@/core/state';
import type { ObservableForm } from '@/payment/form';
import { SaveCardForm } from '@/payment/SaveCardOffer';
import { prepareSaveCreditCard } from '@/payment/saveCard';
import type { SavedCard } from '@/payment/savedCards';
import { CenteredModal } from '@/ui/CenteredModal';
import { Checkbox } from '@/ui/Checkbox';
import { FooterBar } from '@/ui/FooterBar';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { LiveRegion } from '@/ui/LiveRegion';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import type { CardPoints } from './api';
import { orderPeriodicConversion, saveCard } from './thunks';

interface Props {
  readonly form: ObservableForm;
  readonly points: CardPoints;
  /**
   * Set when the points of a saved card were converted. Without it, the card is the one typed into
   * `form`.
   */
  readonly savedCard?: SavedCard;
  readonly doesOrderExist: boolean;
}
/** Shown after a conversion; offers to repeat it every month. */
export function ConversionResult({ form, points, savedCard, doesOrderExist }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const [isOrdered, setOrdered] = useState(false);
  const [isExplained, setExplained] = useState(false);
  // A ref rather than state: `finalize` writes it and `onSaved` reads it afterwards, and nothing
  // on the page depends on it.
  const cardId = useRef<Id>(undefined);
  // A saved card gets the offer unless it has an order already, a typed one unless its programme
  // is excluded. Each case looks at its own flag only.
  const isOffered = savedCard ? !doesOrderExist : !points.doesProgramExcluded;
  const leave = () => dispatch(closeScreen('ConvertCCPoints'));
  // Leaves at once if the box isn't ticked. Otherwise it waits for the order and stays on the page
  // when that returns false, so that the user can press again or untick the box.
  const finish = async () => {
    if (!savedCard || !isOrdered || (await dispatch(orderPeriodicConversion(savedCard.id, true)))) leave();
  };
  // While this is true the footer button is gone, so nobody can finish with an order that has no
  // card yet. Unticking the box brings the button back.
  const isCardNeeded = isOffered && !savedCard && isOrdered;
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page}>
        <LiveRegion
          role="status"
          announcement={text('ConvertCCPointsSuccessTitle')}
          style={[styles.card, styles.center]}
        >
          <LormoIcons name="check-circle" size={48} style={styles.blue} />
          <Text role="heading" aria-level={2} style={styles.title}>
            {text('ConvertCCPointsSuccessTitle')}
          </Text>
          <Text style={styles.text}>{text('ConvertCCPointsSuccessDescription')}</Text>
        </LiveRegion>
        {isOffered && (
          <View style={styles.card}>
            <Text style={Typography.headline}>{text('ConvertCCPointsPeriodicConversionHighlight')}</Text>
            <TextButton
              text={text('ConvertCCPointsWhatIsAutomaticPointConversion')}
              textStyle={styles.link}
              onPress={() => setExplained(true)}
            />
            <Checkbox
              checked={isOrdered}
              title={text('ConvertCCPointsPeriodicConversionTitle')}
              onPress={() => setOrdered(!isOrdered)}
            />
            <Text style={Typography.caption}>{text('ConvertCCPointsPeriodicConversionDescription')}</Text>
            {isCardNeeded && (
              <>
                <Text style={Typography.headline}>{text('ConvertCCPointsSaveCard')}</Text>
                <SaveCardForm
                  calls={{
                    prepare: (phoneNumber) => queryApi(prepareSaveCreditCard, { phoneNumber }),
                    // `saving` holds what the save form collected, while the card itself comes
                    // from the payment form. That form must therefore still have the number, owner
                    // and expiry after the conversion.
                    finalize: (saving) => async (run) => {
                      const reply = await run(saveCard({ ...saving, card: form.get().card }));
                      // Stays undefined if the reply has no data or no id, which `onSaved` has to
                      // check.
                      cardId.current = reply.data?.cardId;
                      return reply;
                    },
                  }}
                  onSaved={() => {
                    // Closes the screen first and doesn't wait for the order, so its outcome has
                    // no effect on where the user goes. Without an id there is nothing to order,
                    // and a message takes its place.
                    leave();
                    const { current: id } = cardId;
                    void dispatch(id ? orderPeriodicConversion(id, false) : showMessage('ConvertCCPointsCardIsNull'));
                  }}
                />
              </>
            )}
          </View>
        )}
        <CenteredModal
          isVisible={isExplained}
          closeModal={() => setExplained(false)}
          title={text('PaymentWhatIsAutomaticPointConvertion')}
          description={text('PaymentAutomaticPointConvertionExplanation')}
        />
      </KeyboardScroll>
      {!isCardNeeded && <FooterBar text={text('ConvertCCPointsFinishProcessButton')} onPress={finish} />}
    </>
  );
}

const styles = StyleSheet.create({
  page: { gap: Spacing.field, padding: Spacing.edge },
  card: { gap: 8, padding: Spacing.edge, borderRadius: Radius.card, backgroundColor: Palette.card },
  center: { alignItems: 'center' },
  title: { ...Typography.title, textAlign: 'center' },
  text: { ...Typography.body, textAlign: 'center' },
  link: { ...Typography.body, color: Palette.action, textDecorationLine: 'underline' },
  blue: { color: Palette.action },
});
