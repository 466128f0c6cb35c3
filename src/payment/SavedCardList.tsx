import { Image, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useObservable } from '@/core/observable';
import { isSameId } from '@/core/reply';
import { useDispatch } from '@/core/state';
import { useScaledWidth } from '@/platform/window';
import { FormInput } from '@/ui/FormInput';
import { Group } from '@/ui/Group';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { extractDigits } from './cards';
import type { ObservableForm } from './form';
import { getProgrammeLogo } from './programmeLogo';
import type { Purchase } from './purchase';
import { getMasked, type SavedCard } from './savedCards';
import { selectSavedCard } from './thunks';

interface Props {
  readonly form: ObservableForm;
  readonly purchase: Purchase;
  readonly cards: readonly SavedCard[];
}
/** The member's saved cards. Some require their security code. */
export function SavedCardList({ form, purchase, cards }: Props) {
  const dispatch = useDispatch();
  // Large fonts leave no room for the logo
  const isNarrow = useScaledWidth() < 300;
  const chosen = useObservable(form, (all) => all.chosen.savedId);
  const error = useObservable(form, ({ errors }) => errors.saved);
  return (
    <Group role="radiogroup" style={styles.list}>
      {cards.map((card) => {
        const isChosen = isSameId(card.id, chosen);
        return (
          <View key={card.id} style={[styles.card, isChosen && styles.chosen]}>
            <Touchable
              role="radio"
              state={{ checked: isChosen }}
              label={`${card.cardName}, ${getMasked(card)}`}
              style={styles.row}
              onPress={() => dispatch(selectSavedCard(form, card, purchase))}
            >
              <LormoIcons
                name={isChosen ? 'dot-circle-o' : 'circle-o'}
                size={20}
                style={{ color: isChosen ? Palette.action : Palette.muted }}
              />
              <View style={styles.fill}>
                <Text style={Typography.headline}>{card.cardName}</Text>
                <Text style={styles.number}>{getMasked(card)}</Text>
              </View>
              {!isNarrow && (
                <Image source={getProgrammeLogo(card.cardProgram)} resizeMode="contain" style={styles.logo} />
              )}
            </Touchable>
            {isChosen && card.isCvvRequired && <Code form={form} card={card} codeLengths={purchase.card.codeLengths} />}
          </View>
        );
      })}
      {error && chosen === undefined && (
        <Text aria-live="polite" style={styles.error}>
          {error.text}
        </Text>
      )}
    </Group>
  );
}

interface CodeProps {
  readonly form: ObservableForm;
  readonly card: SavedCard;
  readonly codeLengths: readonly number[];
}
function Code({ form, card, codeLengths }: CodeProps) {
  const text = useText();
  const value = useObservable(form, ({ codes }) => codes[card.id] ?? '');
  const error = useObservable(form, ({ errors }) => errors.saved);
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
          form.update((old) => ({
            ...old,
            codes: { ...old.codes, [card.id]: extractDigits(typed) },
            errors: { ...old.errors, saved: undefined },
          }))
        }
      />
      <Text style={styles.number}>{text('PaymentSavedCardEnterCvvDescription')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 8 },
  card: { borderWidth: 1, borderColor: Palette.border, borderRadius: Radius.card },
  chosen: { borderWidth: 2, borderColor: Palette.action, backgroundColor: Palette.highlight },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.field, minHeight: 56, padding: Spacing.field },
  fill: { flex: 1 },
  number: { ...Typography.caption, color: Palette.muted },
  logo: { width: 52, height: 24 },
  code: { gap: Spacing.label, paddingHorizontal: Spacing.field, paddingBottom: Spacing.field },
  error: { ...Typography.body, color: Palette.error },
});
