import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { BaggageOption } from '@/basket/farePackage';
import { getBaggageUnitName } from '@/basket/flights/extras';
import { formatBaggageSize } from '@/basket/handBaggage';
import { formatTravellerTitle } from '@/basket/travellerTitle';
import { interpolate, useText } from '@/core/dictionary';
import { PaxTypes } from '@/criteria/passengers';
import { useDisplayMoney } from '@/refdata/currency';
import { formatAmount, formatMoney, ViewCurrency } from '@/refdata/money';
import { Dropdown } from '@/ui/Dropdown';
import { Group } from '@/ui/Group';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { Spacing, Typography } from '@/ui/theme';
import { type BaggageKind, type Direction, findSelectedOption, getBaggageOptions, selectBaggage } from './choices';
import type { ChoiceProps } from './FarePackages';

const titles = {
  BaggageOptions: 'FlightBaggageOptionsUpgradeYourBaggageAllowance',
  HandBaggageOptions: 'FlightHandBaggageOptionsUpgradeYourHandBaggageAllowance',
} as const;
interface Props extends ChoiceProps {
  readonly kind: BaggageKind;
  /** The passenger types, in the order of the forms. */
  readonly travellers: readonly { readonly paxType: number }[];
  /** Labels of the directions: "Outbound flight (SAW-ESB)". */
  readonly directionLabels: readonly string[];
}

/** Extra baggage per traveller and direction, collapsed at first to keep the form short. Infants can't buy any. */
export function ExtraBaggage({ kind, travellers, directionLabels, offers, choices, onChange }: Props) {
  const text = useText();
  const optionText = useOptionText(kind);
  const [isOpen, setOpen] = useState(false);
  const seatedTravellers = travellers.flatMap(({ paxType }, index) =>
    paxType === PaxTypes.INFANT.id ? [] : { paxType, index },
  );
  return (
    <SummarySection title={text(titles[kind])} icon="menu_tickets" isOpen={isOpen} toggle={() => setOpen(!isOpen)}>
      {seatedTravellers.map(({ paxType, index: traveller }, position) => {
        const name = formatTravellerTitle(text, position + 1, paxType);
        return (
          <Group key={traveller} aria-label={name} style={styles.traveller}>
            <Text role="heading" aria-level={3} style={Typography.headline}>
              {name}
            </Text>
            {directionLabels.map((description, at) => {
              const direction = at as Direction;
              const options = getBaggageOptions(offers, choices, direction, kind, paxType);
              if (!options.length) return null;
              return (
                <Dropdown
                  key={direction}
                  description={description}
                  value={findSelectedOption(choices, { direction, kind, traveller }) ?? -1}
                  options={[
                    { value: -1, text: text('FlightBaggageOptionsDontWantText') ?? '' },
                    ...options.flatMap((option, value) => {
                      const label = optionText(option);
                      return label ? { value, text: label } : [];
                    }),
                  ]}
                  onChange={(value) => {
                    const option = Number(value) < 0 ? undefined : Number(value);
                    onChange(selectBaggage(choices, { direction, kind, traveller, option }));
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

/** "Extra baggage: 20 kg (350 TL)". Hand baggage shows its size and is omitted without one. */
function useOptionText(kind: BaggageKind) {
  const text = useText();
  const toDisplayMoney = useDisplayMoney();
  return ({ Id, Price, CurrencyCode, Allowances: [allowance] }: BaggageOption) => {
    if (!allowance || Id === undefined || Price === undefined || !CurrencyCode) return '';
    const price = toDisplayMoney({ amount: Price, currency: CurrencyCode });
    if (kind === 'BaggageOptions') {
      const weight = `${allowance.Amount ?? ''} ${getBaggageUnitName(allowance.Unit).toLowerCase()}`;
      return `${text('FlightBaggageOptionsExtraBaggage') ?? ''}: ${weight} (${formatMoney(price)})`;
    }
    const size = formatBaggageSize(allowance.Dimension);
    return (
      size &&
      interpolate(
        text('FlightHandBaggageOptionsHandBaggageAllowanceWithPrice'),
        size,
        formatAmount(price.amount),
        ViewCurrency(price.currency),
      )
    );
  };
}

const styles = StyleSheet.create({ traveller: { gap: Spacing.field } });
