/*
 * Shows the hotel guests in one row and edits them in a bottom sheet. GuestModal works on a draft
 * of the guest groups, with a count for each group and a list of ages for the children. Changes of
 * count and age both go through change, which replaces one group in the draft. Apply hands the
 * draft to updateGuest, and its answer decides between closing the sheet and marking the missing
 * ages.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { formatCount, getPluralKey, interpolate, useText } from '@/core/dictionary';
import { useDispatch } from '@/core/state';
import type { GuestGroup } from '@/criteria/hotelForm';
import { GuestTypes, getGuestTypeWithId, getSortedGuestTypes } from '@/criteria/passengers';
import { useSearchForm } from '@/criteria/searchForm';
import { Dropdown } from '@/ui/Dropdown';
import { SlidingModal } from '@/ui/SlidingModal';
import { Stepper } from '@/ui/Stepper';
import { Text } from '@/ui/Text';
import { Palette, Typography } from '@/ui/theme';
import { ChoicePanel, ChoiceRow } from '../ChoicePanel';
import { InputView } from '../InputView';
import { updateGuest } from './thunks';

/**
 * Lowest and highest count by guest type id. The steppers read this without a fallback, so each
 * type from getSortedGuestTypes needs an entry here or rendering throws.
 */
const limits: { readonly [guestTypeId: number]: readonly [min: number, max: number] } = {
  [GuestTypes.ADULT.id]: [1, 4],
  [GuestTypes.CHILD.id]: [0, 3],
};
// Babies count as one year old
const ages = Array.from({ length: 17 }, (_, index) => ({ value: index + 1, text: index ? `${index + 1}` : '0-1' }));

export function HotelPreferencesBlock() {
  const text = useText();
  const guests = useSearchForm(({ hotel }) => hotel.preferences.guests);
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <InputView
        icon="person"
        label={text('HotelSelectGuestCount') ?? ''}
        value={guests.map(({ id, count }) => formatCount(text, count, getGuestTypeWithId(id)!.base)).join(', ')}
        onPress={() => setOpen(true)}
      />
      <SlidingModal
        placement="bottom"
        label={text('HotelSelectGuestCount')}
        isVisible={isOpen}
        closeModal={() => setOpen(false)}
      >
        <GuestModal stored={guests} onCloseListener={() => setOpen(false)} />
      </SlidingModal>
    </>
  );
}

interface ModalProps {
  readonly stored: readonly GuestGroup[];
  readonly onCloseListener: () => unknown;
}
function GuestModal({ stored, onCloseListener }: ModalProps) {
  const dispatch = useDispatch();
  const text = useText();
  // Seeded once from stored; cancelling drops the draft without touching the form.
  const [guests, setGuests] = useState(stored);
  /** A child's age was missing on submit. */
  const [isRefused, setRefused] = useState(false);
  // A falsy result keeps the sheet open with the draft intact, so the user can fill in the ages
  // and apply again.
  const apply = () => {
    if (dispatch(updateGuest(guests))) onCloseListener();
    else setRefused(true);
  };
  // Merges the partial result of next into the group with this id and keeps the others. An id
  // without a group in the draft changes nothing.
  const change = (id: number, next: (group: GuestGroup) => Partial<GuestGroup>) =>
    setGuests(guests.map((group) => (group.id === id ? { ...group, ...next(group) } : group)));
  const child = guests.find(({ id }) => id === GuestTypes.CHILD.id);
  // Rebuilds the list to the full number of children, so ages can be chosen in any order: with
  // three children and ages [4], setting position 2 to 9 gives [4, undefined, 9]. Lowering the
  // count cuts the list instead, so [4, 7, 9] becomes [4, 7] for two children.
  const setAge = (position: number, age: number) =>
    change(GuestTypes.CHILD.id, () => ({
      ages: Array.from({ length: child?.count ?? 0 }, (_, other) => (other === position ? age : child?.ages?.[other])),
    }));
  const getAge = (position: number) => child?.ages?.[position];
  // Positions from 0 to count - 1, one for each age dropdown; the list is empty without children,
  // which also hides the hint.
  const children = Array.from({ length: child?.count ?? 0 }, (_, position) => position);
  // The hint turns red only after a refused apply, and goes back once each child has an age.
  // Testing for a falsy age works because the options start at 1, so 0 is not a possible choice.
  const hasMissingAge = isRefused && children.some((position) => !getAge(position));
  return (
    <ChoicePanel title={text('HotelSelectGuestCount')} onCancel={onCloseListener} onApply={apply}>
      {getSortedGuestTypes().map(({ id, base, extra }) => (
        <ChoiceRow key={id} name={text(getPluralKey(base))} range={extra}>
          <Stepper
            label={text(getPluralKey(base)) ?? ''}
            value={guests.find((group) => group.id === id)?.count ?? 0}
            min={limits[id]![0]}
            max={limits[id]![1]}
            onChange={(count) => change(id, (group) => ({ count, ages: group.ages?.slice(0, count) }))}
          />
        </ChoiceRow>
      ))}
      {children.length > 0 && (
        <Text style={[styles.hint, hasMissingAge && { color: Palette.error }]}>
          {text('HotelPleaseIndicateChildrenAges')}
        </Text>
      )}
      {children.map((position) => {
        // Positions start at 0 but children are numbered from 1 on screen.
        const label = interpolate(text('HotelChildAgeText'), position + 1);
        return (
          <ChoiceRow key={position} name={label}>
            <Dropdown
              label={label}
              value={getAge(position)}
              placeholder={text('HotelSelect')}
              options={ages}
              style={{ minWidth: 96, marginVertical: 4 }}
              onChange={(age) => setAge(position, Number(age))}
            />
          </ChoiceRow>
        );
      })}
    </ChoicePanel>
  );
}

const styles = StyleSheet.create({
  hint: { ...Typography.body, marginTop: 8, color: Palette.muted },
});
