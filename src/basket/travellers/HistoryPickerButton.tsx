import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { confirm } from '@/core/popups';
import { requireSignIn } from '@/core/requireSignIn';
import { useDispatch, useSelector } from '@/core/state';
import { userIsMember } from '@/core/user';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { Palette, Typography } from '@/ui/theme';
import type { BasketPassenger } from '../passenger';
import { HistoryPicker } from './HistoryPicker';
import type { HistoryStore } from './history';

interface Props {
  readonly history: HistoryStore;
  /** Passenger type to fill in; absent for the contact. */
  readonly paxType?: number;
  /** Buses only. */
  readonly seatGender?: number;
  readonly onSelect: (record: BasketPassenger) => unknown;
}
/** Fills the form from an earlier booking; requires sign-in. */
export function HistoryPickerButton({ history, paxType, seatGender, onSelect }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const isMember = useSelector(userIsMember);
  const [isOpen, setOpen] = useState(false);
  const hint = text(paxType === undefined ? 'FlightLoadContactDescriptionApp' : 'FlightLoadPassengerDescriptionApp');
  const [before, emphasis, after] = (hint ?? '').split('%');
  const press = () => {
    const open = () => setOpen(true);
    if (isMember) open();
    else dispatch(confirm('UserLoginRequired', 'MasterNo', 'MasterYes', () => dispatch(requireSignIn(open))));
  };
  return (
    <>
      <Touchable onPress={press} label={hint?.replaceAll('%', '')} style={styles.hint}>
        <Text style={styles.text}>
          {before}
          <Text style={styles.bold}>{emphasis}</Text>
          {after}
        </Text>
        <LormoIcons name="circle-with-plus" size={28} style={{ color: Palette.action }} />
      </Touchable>
      {isMember && (
        <HistoryPicker
          history={history}
          paxType={paxType}
          seatGender={seatGender}
          isVisible={isOpen}
          onSelect={onSelect}
          close={() => setOpen(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  hint: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 },
  text: { ...Typography.body, flex: 1, color: Palette.muted },
  bold: { fontWeight: '700', color: Palette.text },
});
