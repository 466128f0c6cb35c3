import { useState } from 'react';
import { getBirthDateLimit, getChildBirthDateRange, getPastYearsRange } from '@/basket/travellers/birthDates';
import { DayField, GenderField, NameField, SurnameField } from '@/basket/travellers/TravellerFields';
import { setTraveller, type TravelForm, useFieldErrors } from '@/basket/travellers/travelForm';
import type { IdentityModel } from '@/basket/travellers/traveller';
import type { Day } from '@/core/day';
import { formatNumbered, interpolate, useText } from '@/core/dictionary';
import { type Observable, useObservable } from '@/core/observable';
import { formatNumericDate } from '@/ui/formatDay';
import { Group } from '@/ui/Group';
import { getReturnKeyProps } from '@/ui/getReturnKeyProps';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { Palette, Typography } from '@/ui/theme';

interface Props {
  readonly form: Observable<TravelForm>;
  /** Index in the form. */
  readonly index: number;
  /** Number among the adults or the children, from 1. */
  readonly number: number;
  /** Of a child, as searched. */
  readonly age?: number;
  readonly checkIn: Day;
}
/** Typing re-renders only this card. */
export function GuestCard({ form, index, number, age, checkIn }: Props) {
  const text = useText();
  const guest = useObservable(form, ({ travellers }) => travellers[index]!);
  const errors = useFieldErrors(form, index);
  const [focused, setFocused] = useState<'name' | 'surname'>();
  const isChild = age !== undefined;
  const set = (patch: Partial<IdentityModel>) => setTraveller(form, index, patch);
  const field = (name: 'name' | 'surname', next?: 'surname') => ({
    value: guest[name],
    onChange: (typed: string) => set({ [name]: typed }),
    error: errors[name],
    focus: focused === name,
    ...getReturnKeyProps(!!next),
    onSubmitEditing: () => setFocused(next),
    onBlur: () => setFocused(undefined),
  });
  const name = formatNumbered(text, number, isChild ? 'FlightChild' : 'FlightAdult');
  const title = isChild ? `${name} (${interpolate(text('HotelChildAge'), age)})` : name;
  return (
    <Group aria-label={title}>
      <SummarySection title={title} icon={isChild ? 'child' : 'adult'}>
        {isChild && (
          <Text style={quiet}>
            {interpolate(text('HotelForChildrenBornAfterYear'), formatNumericDate(getBirthDateLimit(checkIn, age)))}
          </Text>
        )}
        <NameField {...field('name', 'surname')} />
        <SurnameField {...field('surname')} />
        {!isChild && <GenderField value={guest.gender} error={errors.gender} onChange={(gender) => set({ gender })} />}
        <DayField
          description={text('UserDateOfBirth')}
          subtitle={title}
          value={guest.birthDate}
          days={isChild ? getChildBirthDateRange(checkIn, age) : getPastYearsRange(100)}
          error={errors.birthDate}
          onChange={(birthDate) => set({ birthDate })}
        />
      </SummarySection>
    </Group>
  );
}
const quiet = { ...Typography.body, color: Palette.muted };
