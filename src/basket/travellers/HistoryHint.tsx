import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { asMember } from '@/core/asMember';
import { useText } from '@/core/dictionary';
import { confirm } from '@/core/popups';
import { useDispatch, useSelector } from '@/core/state';
import { userIsMember } from '@/core/user';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Letters, Tones } from '@/ui/theme';
import type { BasketPassenger } from '../flightBasket';
import { HistoryPicker } from './HistoryPicker';
import type { HistoryPlace } from './history';

interface Props {
  readonly place: HistoryPlace;
  /** The type of the traveller who is to be filled in; none for the contact. */
  readonly paxType?: number;
  /** The sex whose seat it is, on buses. */
  readonly seatOf?: number;
  readonly onChosen: (record: BasketPassenger) => unknown;
}
/** Fills a form with somebody from before; for that one must be signed in. */
export function HistoryHint({ place, paxType, seatOf, onChosen }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const isMember = useSelector(userIsMember);
  const [isOpen, setOpen] = useState(false);
  const hint = text(paxType === undefined ? 'FlightLoadContactDescriptionApp' : 'FlightLoadPassengerDescriptionApp');
  const [before, emphasis, after] = (hint ?? '').split('%');
  const press = () => {
    const open = () => setOpen(true);
    if (isMember) open();
    else dispatch(confirm('UserLoginRequired', 'MasterNo', 'MasterYes', () => dispatch(asMember(open))));
  };
  return (
    <>
      <Touch onPress={press} label={hint?.replaceAll('%', '')} style={styles.hint}>
        <Text style={styles.text}>
          {before}
          <Text style={styles.bold}>{emphasis}</Text>
          {after}
        </Text>
        <LormoIcons name="circle-with-plus" size={28} style={{ color: Tones.action }} />
      </Touch>
      {isMember && (
        <HistoryPicker
          place={place}
          paxType={paxType}
          seatOf={seatOf}
          isVisible={isOpen}
          onChosen={onChosen}
          close={() => setOpen(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  hint: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 },
  text: { ...Letters.text, flex: 1, color: Tones.quiet },
  bold: { fontWeight: '700', color: Tones.text },
});
