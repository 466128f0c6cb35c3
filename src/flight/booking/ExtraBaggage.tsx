import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { getBaggageUnitName } from '@/basket/flights/extras';
import { sizeText } from '@/basket/handBaggage';
import { fill, useText } from '@/core/dictionary';
import { getPaxTypeWithId, PaxTypes } from '@/criteria/passengers';
import { useShownMoney } from '@/refdata/currency';
import { amountText, showMoney, ViewCurrency } from '@/refdata/money';
import { Choice } from '@/ui/Choice';
import { Group } from '@/ui/Group';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { Letters, Space } from '@/ui/theme';
import { type BaggageKind, boughtBy, chooseBaggage, optionsOf, type Way } from './choices';
import type { ChoiceProps } from './Packages';
import type { BaggageOption } from './packages';

const titles = {
  BaggageOptions: 'FlightBaggageOptionsUpgradeYourBaggageAllowance',
  HandBaggageOptions: 'FlightHandBaggageOptionsUpgradeYourHandBaggageAllowance',
} as const;
interface Props extends ChoiceProps {
  readonly kind: BaggageKind;
  /** The passenger types, in the order of the forms. */
  readonly travellers: readonly { readonly paxType: number }[];
  /** What the ways are called: "Outbound flight (SAW-ESB)". */
  readonly ways: readonly string[];
}

/**
 * More baggage than the package has, for each traveller and way; infants buy none. It opens on demand: a family would
 * have to pass dozens of fields before the first name.
 */
export function ExtraBaggage({ kind, travellers, ways, offers, choices, change }: Props) {
  const text = useText();
  const optionText = useOptionText(kind);
  const [isOpen, setOpen] = useState(false);
  const grown = travellers.flatMap(({ paxType }, index) => (paxType === PaxTypes.INFANT.id ? [] : { paxType, index }));
  return (
    <SummarySection title={text(titles[kind])} icon="menu_tickets" isOpen={isOpen} toggle={() => setOpen(!isOpen)}>
      {grown.map(({ paxType, index: traveller }, place) => {
        const type = text(getPaxTypeWithId(paxType)?.base ?? '') ?? '';
        const name = `${text('PaymentPaymentSummaryPassenger') ?? ''} ${place + 1} (${type})`;
        return (
          <Group key={traveller} aria-label={name} style={styles.traveller}>
            <Text role="heading" aria-level={3} style={Letters.name}>
              {name}
            </Text>
            {ways.map((description, at) => {
              const way = at as Way;
              const options = optionsOf(offers, choices, way, kind, paxType);
              if (!options.length) return null;
              return (
                <Choice
                  key={way}
                  description={description}
                  value={boughtBy(choices, { way, kind, traveller }) ?? -1}
                  options={[
                    { value: -1, text: text('FlightBaggageOptionsDontWantText') ?? '' },
                    ...options.flatMap((option, value) => {
                      const words = optionText(option);
                      return words ? { value, text: words } : [];
                    }),
                  ]}
                  onChange={(value) => {
                    const option = Number(value) < 0 ? undefined : Number(value);
                    change(chooseBaggage(choices, { way, kind, traveller, option }));
                  }}
                />
              );
            })}
          </Group>
        );
      })}
    </SummarySection>
  );
}

/** "Extra baggage: 20 kg (350 TL)"; hand baggage is told by its size, and left out without one. */
function useOptionText(kind: BaggageKind) {
  const text = useText();
  const shown = useShownMoney();
  return ({ Price, CurrencyCode, Allowances: [allowance] }: BaggageOption) => {
    const price = shown({ amount: Price, currency: CurrencyCode });
    if (!allowance) return '';
    if (kind === 'BaggageOptions') {
      const weight = `${allowance.Amount ?? ''} ${getBaggageUnitName(allowance.Unit).toLowerCase()}`;
      return `${text('FlightBaggageOptionsExtraBaggage') ?? ''}: ${weight} (${showMoney(price)})`;
    }
    const size = sizeText(allowance.Dimension);
    return (
      size &&
      fill(
        text('FlightHandBaggageOptionsHandBaggageAllowanceWithPrice'),
        size,
        amountText(price.amount),
        ViewCurrency(price.currency),
      )
    );
  };
}

const styles = StyleSheet.create({ traveller: { gap: Space.field } });
