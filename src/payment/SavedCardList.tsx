import { Image, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useLive } from '@/core/live';
import { useDispatch } from '@/core/state';
import { useWordWidth } from '@/platform/window';
import { FormInput } from '@/ui/FormInput';
import { Group } from '@/ui/Group';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { digits } from './cards';
import type { LiveForm } from './form';
import { programmeImage } from './programmeImage';
import type { Purchase } from './purchase';
import { getMasked, type SavedCard } from './savedCards';
import { chooseSaved } from './steps';

interface Props {
  readonly form: LiveForm;
  readonly purchase: Purchase;
  readonly cards: readonly SavedCard[];
}
/** The member's cards, of which one pays; some ask for their code again. */
export function SavedCardList({ form, purchase, cards }: Props) {
  const dispatch = useDispatch();
  // Enlarged, the card's name needs the room
  const isNarrow = useWordWidth() < 300;
  const chosen = useLive(form, (all) => all.chosen.savedId);
  const mistake = useLive(form, ({ mistakes }) => mistakes.saved);
  return (
    <Group role="radiogroup" style={styles.list}>
      {cards.map((card) => {
        const isChosen = card.id === chosen;
        return (
          <View key={card.id} style={[styles.card, isChosen && styles.chosen]}>
            <Touch
              role="radio"
              state={{ checked: isChosen }}
              label={`${card.cardName}, ${getMasked(card)}`}
              style={styles.row}
              onPress={() => dispatch(chooseSaved(form, card, purchase))}
            >
              <LormoIcons
                name={isChosen ? 'dot-circle-o' : 'circle-o'}
                size={20}
                style={{ color: isChosen ? Tones.action : Tones.quiet }}
              />
              <View style={styles.fill}>
                <Text style={Letters.name}>{card.cardName}</Text>
                <Text style={styles.number}>{getMasked(card)}</Text>
              </View>
              {!isNarrow && (
                <Image source={programmeImage(card.cardProgram)} resizeMode="contain" style={styles.logo} />
              )}
            </Touch>
            {isChosen && card.isCvvRequired && <Code form={form} card={card} codeLengths={purchase.card.codeLengths} />}
          </View>
        );
      })}
      {mistake && chosen === undefined && (
        <Text aria-live="polite" style={styles.mistake}>
          {mistake.text}
        </Text>
      )}
    </Group>
  );
}

interface CodeProps {
  readonly form: LiveForm;
  readonly card: SavedCard;
  readonly codeLengths: readonly number[];
}
function Code({ form, card, codeLengths }: CodeProps) {
  const text = useText();
  const value = useLive(form, ({ codes }) => codes[card.id] ?? '');
  const error = useLive(form, ({ mistakes }) => mistakes.saved);
  return (
    <View style={styles.code}>
      <FormInput
        description={text('PaymentSavedCardEnterCvv')}
        placeholder="***"
        inputMode="numeric"
        autoComplete="cc-csc"
        maxLength={Math.max(...codeLengths)}
        value={value}
        error={error}
        onChangeText={(typed) =>
          form.change((old) => ({
            ...old,
            codes: { ...old.codes, [card.id]: digits(typed) },
            mistakes: { ...old.mistakes, saved: undefined },
          }))
        }
      />
      <Text style={styles.number}>{text('PaymentSavedCardEnterCvvDescription')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 8 },
  card: { borderWidth: 1, borderColor: Tones.border, borderRadius: Corners.card },
  chosen: { borderWidth: 2, borderColor: Tones.action, backgroundColor: Tones.pale },
  row: { flexDirection: 'row', alignItems: 'center', gap: Space.field, minHeight: 56, padding: Space.field },
  fill: { flex: 1 },
  number: { ...Letters.small, color: Tones.quiet },
  logo: { width: 52, height: 24 },
  code: { gap: Space.label, paddingHorizontal: Space.field, paddingBottom: Space.field },
  mistake: { ...Letters.text, color: Tones.error },
});
