import { useState } from 'react';
import { bornAfter, childWindow, yearsBack } from '@/basket/travellers/birthDates';
import { DayField, GenderField, NameField, SurnameField } from '@/basket/travellers/TravellerFields';
import { setTraveller, type TravelForm, useMistakes } from '@/basket/travellers/travelForm';
import type { IdentityModel } from '@/basket/travellers/traveller';
import type { Day } from '@/core/day';
import { fill, useText } from '@/core/dictionary';
import { type Live, useLive } from '@/core/live';
import { dotted } from '@/ui/dayText';
import { Group } from '@/ui/Group';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { Letters, Tones } from '@/ui/theme';

interface Props {
  readonly form: Live<TravelForm>;
  /** His place in the form. */
  readonly index: number;
  /** His place among the adults, or among the children, from 1. */
  readonly number: number;
  /** A child's, as it was searched. */
  readonly age?: number;
  readonly checkIn: Day;
}
/** One who stays. Typing draws this card alone. */
export function GuestCard({ form, index, number, age, checkIn }: Props) {
  const text = useText();
  const guest = useLive(form, ({ travellers }) => travellers[index]!);
  const mistakes = useMistakes(form, index);
  const [focused, setFocused] = useState<'name' | 'surname'>();
  const isChild = age !== undefined;
  const set = (patch: Partial<IdentityModel>) => setTraveller(form, index, patch);
  const field = (name: 'name' | 'surname', next?: 'surname') => ({
    value: guest[name],
    onChange: (typed: string) => set({ [name]: typed }),
    error: mistakes[name],
    focus: focused === name,
    returnKeyType: next ? ('next' as const) : ('done' as const),
    // The browser knows the older name only
    blurOnSubmit: false,
    submitBehavior: next ? ('submit' as const) : ('blurAndSubmit' as const),
    onSubmitEditing: () => setFocused(next),
    onBlur: () => setFocused(undefined),
  });
  const name = fill(text('LabelNumbered'), number, text(isChild ? 'FlightChild' : 'FlightAdult'));
  const title = isChild ? `${name} (${fill(text('HotelChildAge'), age)})` : name;
  return (
    <Group aria-label={title}>
      <SummarySection title={title} icon={isChild ? 'child' : 'adult'}>
        {isChild && (
          <Text style={quiet}>{fill(text('HotelForChildrenBornAfterYear'), dotted(bornAfter(checkIn, age)))}</Text>
        )}
        <NameField {...field('name', 'surname')} />
        <SurnameField {...field('surname')} />
        {!isChild && (
          <GenderField value={guest.gender} error={mistakes.gender} onChange={(gender) => set({ gender })} />
        )}
        <DayField
          description={text('UserDateOfBirth')}
          whose={title}
          value={guest.birthDate}
          days={isChild ? childWindow(checkIn, age) : yearsBack(100)}
          error={mistakes.birthDate}
          onChange={(birthDate) => set({ birthDate })}
        />
      </SummarySection>
    </Group>
  );
}
const quiet = { ...Letters.text, color: Tones.quiet };
