import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatCount, getPluralKey, interpolate, useText } from '@/core/dictionary';
import { useDispatch } from '@/core/state';
import { emptyRoom, type GuestGroup } from '@/criteria/hotelForm';
import { formatGuestCounts, formatRoomTitle, GuestCounts, splitByRoom } from '@/criteria/hotelRooms';
import { GuestTypes, getGuestTypeWithId, getSortedGuestTypes } from '@/criteria/passengers';
import { useSearchForm } from '@/criteria/searchForm';
import { Dropdown } from '@/ui/Dropdown';
import { Group } from '@/ui/Group';
import { SlidingModal } from '@/ui/SlidingModal';
import { Stepper } from '@/ui/Stepper';
import { Text } from '@/ui/Text';
import { TextButton, TextButtonBordered } from '@/ui/TextButton';
import { Palette, Typography } from '@/ui/theme';
import { ChoicePanel, ChoiceRow } from '../ChoicePanel';
import { InputView } from '../InputView';
import { updateGuest } from './thunks';

const limits: { readonly [guestTypeId: number]: readonly [min: number, max: number] } = {
  [GuestTypes.ADULT.id]: [1, 4],
  [GuestTypes.CHILD.id]: [0, 3],
};
const maxRooms = 4;
// Babies count as one year old
const ages = Array.from({ length: 17 }, (_, index) => ({ value: index + 1, text: index ? `${index + 1}` : '0-1' }));

export function HotelPreferencesBlock() {
  const text = useText();
  const guests = useSearchForm(({ hotel }) => hotel.preferences.guests);
  const [isOpen, setOpen] = useState(false);
  const counts = GuestCounts(guests);
  const value =
    counts.rooms > 1
      ? formatGuestCounts(counts, text)
      : guests.map(({ id, count }) => formatCount(text, count, getGuestTypeWithId(id)!.base)).join(', ');
  return (
    <>
      <InputView
        icon="person"
        label={text('HotelSelectGuestCount') ?? ''}
        value={value}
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
  const [rooms, setRooms] = useState(() => splitByRoom(stored));
  const [isRefused, setRefused] = useState(false);
  const apply = () => {
    if (dispatch(updateGuest(rooms.flat()))) onCloseListener();
    else setRefused(true);
  };
  return (
    <ChoicePanel title={text('HotelSelectGuestCount')} onCancel={onCloseListener} onApply={apply}>
      {rooms.map((room, at) => {
        const title = formatRoomTitle(at + 1, text);
        return (
          <Group key={at} aria-label={title}>
            {rooms.length > 1 && (
              <View style={styles.head}>
                <Text role="heading" aria-level={3} style={Typography.headline}>
                  {title}
                </Text>
                <TextButton
                  text={text('HotelRemoveRoom')}
                  textStyle={styles.remove}
                  onPress={() => setRooms(rooms.filter((_, other) => other !== at))}
                />
              </View>
            )}
            <RoomGuests
              guests={room}
              isRefused={isRefused}
              onChange={(guests) => setRooms(rooms.map((old, other) => (other === at ? guests : old)))}
            />
          </Group>
        );
      })}
      {rooms.length < maxRooms && (
        <TextButtonBordered
          text={text('HotelAddRoom')}
          parentStyle={styles.centred}
          wrapperStyle={styles.add}
          onPress={() => setRooms([...rooms, emptyRoom])}
        />
      )}
    </ChoicePanel>
  );
}

interface RoomProps {
  readonly guests: readonly GuestGroup[];
  /** A child's age was missing on submit. */
  readonly isRefused: boolean;
  readonly onChange: (guests: readonly GuestGroup[]) => unknown;
}
function RoomGuests({ guests, isRefused, onChange: changeAll }: RoomProps) {
  const text = useText();
  const change = (id: number, next: (group: GuestGroup) => Partial<GuestGroup>) =>
    changeAll(guests.map((group) => (group.id === id ? { ...group, ...next(group) } : group)));
  const child = guests.find(({ id }) => id === GuestTypes.CHILD.id);
  const setAge = (position: number, age: number) =>
    change(GuestTypes.CHILD.id, () => ({
      ages: Array.from({ length: child?.count ?? 0 }, (_, other) => (other === position ? age : child?.ages?.[other])),
    }));
  const getAge = (position: number) => child?.ages?.[position];
  const children = Array.from({ length: child?.count ?? 0 }, (_, position) => position);
  const hasMissingAge = isRefused && children.some((position) => !getAge(position));
  return (
    <>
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
    </>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 8 },
  remove: { ...Typography.body, color: Palette.action },
  add: { alignItems: 'center', marginVertical: 8 },
  centred: { justifyContent: 'center' },
  hint: { ...Typography.body, marginTop: 8, color: Palette.muted },
});
