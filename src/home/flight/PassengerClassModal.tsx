/*
 * Edits passenger counts and cabin class in a bottom sheet. Content seeds a draft from the form
 * and keeps it in local state. Each stepper change goes through setCount, which accepts the new
 * counts only if findBrokenRule has no objection, so a draft that starts valid stays valid and
 * apply needs no check of its own. Apply writes the draft to the form and then closes, while
 * cancel just closes.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getPluralKey, useText } from '@/core/dictionary';
import { showMessage } from '@/core/popups';
import { useDispatch } from '@/core/state';
import { setPassengerAndClass } from '@/criteria/flightForm';
import { getSortedPaxTypes, type PaxType } from '@/criteria/passengers';
import { useSearchForm } from '@/criteria/searchForm';
import { CabinClass } from '@/criteria/trip';
import { InlineCheckBox } from '@/ui/Checkbox';
import { SlidingModal } from '@/ui/SlidingModal';
import { Stepper } from '@/ui/Stepper';
import { Text } from '@/ui/Text';
import { Palette, Typography } from '@/ui/theme';
import { ChoicePanel, ChoiceRow } from '../ChoicePanel';
import { findBrokenRule } from './passengerRules';

interface Props {
  readonly isVisible: boolean;
  readonly onCloseListener: () => unknown;
}

/** Edits a copy of the stored passengers until Apply is pressed. */
export const PassengerClassModal = (props: Props) => (
  <SlidingModal
    placement="bottom"
    label={useText()('FlightPassengerInformation')}
    isVisible={props.isVisible}
    closeModal={props.onCloseListener}
  >
    <Content onCloseListener={props.onCloseListener} />
  </SlidingModal>
);

function Content({ onCloseListener }: Pick<Props, 'onCloseListener'>) {
  const dispatch = useDispatch();
  const text = useText();
  const stored = useSearchForm(({ flight }) => flight.preferences.passengerAndClass);
  // The stored values seed the draft on the first render only; later changes of the form do not
  // reach an open draft.
  const [paxes, setPaxes] = useState(stored.paxes);
  const [cabin, setCabin] = useState(stored.cabin);

  // Refuses a step by leaving the counts as they were and showing the broken rule. From one adult,
  // lowering to zero is refused, so swapping that adult for a student means adding the student
  // first. The stepper's limit of 7 holds for one type, while the limit for the whole party comes
  // from the rule.
  const setCount = (id: number, count: number) => {
    const changed = { ...paxes, [id]: count };
    const rule = findBrokenRule(changed);
    if (!rule) setPaxes(changed);
    else dispatch(showMessage(rule));
  };
  const apply = () => {
    // Types without passengers are left out, so { 0: 2, 1: 0 } is stored as { 0: 2 }. Whoever
    // reads the counts must take a missing id as zero, as the steppers below do.
    const travelling = Object.entries(paxes).filter(([, count]) => count > 0);
    dispatch(setPassengerAndClass({ cabin, paxes: Object.fromEntries(travelling) }));
    onCloseListener();
  };
  // An extra that starts with a bracket is shown as it stands; any other is a text key, which is
  // looked up and put in brackets.
  const range = ({ extra }: PaxType) => (extra.startsWith('(') ? extra : `(${text(extra) ?? ''})`);
  return (
    <ChoicePanel title={text('FlightPassengerInformation')} onCancel={onCloseListener} onApply={apply}>
      {getSortedPaxTypes().map((type) => (
        <ChoiceRow key={type.id} name={text(getPluralKey(type.base))} range={range(type)}>
          <Stepper
            label={text(getPluralKey(type.base)) ?? ''}
            value={paxes[type.id] ?? 0}
            min={0}
            max={7}
            onChange={(count) => setCount(type.id, count)}
          />
        </ChoiceRow>
      ))}
      <View style={styles.line} />
      <Text role="heading" style={styles.title}>
        {text('FlightClass')}
      </Text>
      <View role="radiogroup" style={styles.cabins}>
        {Object.values(CabinClass).map(({ desc }) => (
          <InlineCheckBox
            key={desc}
            title={text(desc)}
            checked={cabin === desc}
            isRadio
            size={20}
            textStyle={styles.cabin}
            onPress={() => setCabin(desc)}
          />
        ))}
      </View>
    </ChoicePanel>
  );
}

const styles = StyleSheet.create({
  line: { height: 1, marginVertical: 12, backgroundColor: Palette.divider },
  title: { ...Typography.headline, fontWeight: '700' },
  cabins: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    columnGap: 28,
    rowGap: 18,
    minHeight: 52,
  },
  cabin: { ...Typography.body, marginLeft: 6 },
});
