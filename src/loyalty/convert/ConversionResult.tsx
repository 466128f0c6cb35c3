import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { closeScreen } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import { API_CALL } from '@/core/session';
import { useDispatch } from '@/core/state';
import type { LiveForm } from '@/payment/form';
import { SaveCardForm } from '@/payment/SaveCardOffer';
import { prepareSaveCreditCard } from '@/payment/saveCard';
import type { SavedCard } from '@/payment/savedCards';
import { CenteredModal } from '@/ui/CenteredModal';
import { Checkbox } from '@/ui/Checkbox';
import { FootBar } from '@/ui/FootBar';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { Live } from '@/ui/Live';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import type { CardPoints } from './calls';
import { orderPeriodicConversion, saveCard } from './steps';

interface Props {
  readonly form: LiveForm;
  readonly points: CardPoints;
  readonly saved?: SavedCard;
  readonly doesOrderExist: boolean;
}
/** It went well; from now on it can go by itself, every month. */
export function ConversionResult({ form, points, saved, doesOrderExist }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const [isOrdered, setOrdered] = useState(false);
  const [isExplained, setExplained] = useState(false);
  const cardId = useRef<number>(undefined);
  const isOffered = saved ? !doesOrderExist : !points.doesProgramExcluded;
  const leave = () => dispatch(closeScreen('ConvertCCPoints'));
  const finish = async () => {
    if (!saved || !isOrdered || (await dispatch(orderPeriodicConversion(saved.id, true)))) leave();
  };
  const isCardNeeded = isOffered && !saved && isOrdered;
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page}>
        <Live role="status" says={text('ConvertCCPointsSuccessTitle')} style={[styles.card, styles.center]}>
          <LormoIcons name="check-circle" size={48} style={styles.blue} />
          <Text role="heading" aria-level={2} style={styles.title}>
            {text('ConvertCCPointsSuccessTitle')}
          </Text>
          <Text style={styles.text}>{text('ConvertCCPointsSuccessDescription')}</Text>
        </Live>
        {isOffered && (
          <View style={styles.card}>
            <Text style={Letters.name}>{text('ConvertCCPointsPeriodicConversionHighlight')}</Text>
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
            <Text style={Letters.small}>{text('ConvertCCPointsPeriodicConversionDescription')}</Text>
            {isCardNeeded && (
              <>
                <Text style={Letters.name}>{text('ConvertCCPointsSaveCard')}</Text>
                <SaveCardForm
                  calls={{
                    prepare: (phoneNumber) => API_CALL(prepareSaveCreditCard, { phoneNumber }),
                    finalize: (saving) => async (run) => {
                      const reply = await run(saveCard({ ...saving, card: form.get().card }));
                      cardId.current = reply.data?.cardId;
                      return reply;
                    },
                  }}
                  saved={() => {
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
      {!isCardNeeded && <FootBar text={text('ConvertCCPointsFinishProcessButton')} onPress={finish} />}
    </>
  );
}

const styles = StyleSheet.create({
  page: { gap: Space.field, padding: Space.edge },
  card: { gap: 8, padding: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.card },
  center: { alignItems: 'center' },
  title: { ...Letters.title, textAlign: 'center' },
  text: { ...Letters.text, textAlign: 'center' },
  link: { ...Letters.text, color: Tones.action, textDecorationLine: 'underline' },
  blue: { color: Tones.action },
});
