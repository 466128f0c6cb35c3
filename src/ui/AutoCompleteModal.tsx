import { type ReactElement, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PickerPage } from './PickerPage';
import { Text } from './Text';
import { Touch } from './Touch';
import { Letters, Space, Tones } from './theme';

export interface AutoCompleteRow {
  /** The row's place in the caller's results. */
  readonly index: number;
  readonly code?: string;
  readonly text: string;
}
interface Props {
  readonly isVisible: boolean;
  readonly placeHolder?: string;
  readonly inputText: string;
  /** While nothing is typed: that the rows are the latest choices, or what to do. */
  readonly hint?: string;
  readonly listItems: readonly AutoCompleteRow[];
  /** In place of the rows while there are none: why. */
  readonly nothing?: ReactElement;
  readonly onTextChanged: (text: string) => unknown;
  readonly onItemSelected: (index: number) => unknown;
  /** Enter was pressed. */
  readonly onSubmit?: () => unknown;
  readonly onCloseListener: () => unknown;
}

/** The screen on which a place is typed; its caller looks it up. */
export const AutoCompleteModal = (props: Props) => (props.isVisible ? <Picker {...props} /> : null);

function Picker({ placeHolder, inputText, hint, listItems, onCloseListener, ...props }: Props) {
  const list = useRef<ScrollView>(null);
  return (
    <PickerPage
      close={onCloseListener}
      autoFocus
      placeholder={placeHolder}
      enterKeyHint="done"
      submitBehavior="submit"
      onSubmitEditing={props.onSubmit}
      onChangeText={(typed) => {
        list.current?.scrollTo({ y: 0, animated: false });
        props.onTextChanged(typed);
      }}
    >
      {!inputText && !!hint && <Text style={styles.caption}>{hint}</Text>}
      <ScrollView ref={list} keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag">
        {listItems.length ? undefined : props.nothing}
        {listItems.map(({ index, code, text }, place) => (
          <Touch key={index} style={styles.row} onPress={() => props.onItemSelected(index)}>
            {!!place && <View style={styles.line} />}
            {!!code && <Text style={styles.code}>{code}</Text>}
            <Text style={styles.text}>{text}</Text>
          </Touch>
        ))}
      </ScrollView>
    </PickerPage>
  );
}

const styles = StyleSheet.create({
  caption: { ...Letters.text, padding: Space.edge, paddingBottom: 8, color: Tones.quiet },
  row: { flexDirection: 'row', alignItems: 'center', gap: Space.field, minHeight: 56, paddingHorizontal: Space.edge },
  code: { ...Letters.name, minWidth: 52, color: Tones.quiet },
  text: { ...Letters.name, flex: 1, fontWeight: '400' },
  line: {
    position: 'absolute',
    top: 0,
    left: Space.edge,
    right: Space.edge,
    height: 1,
    backgroundColor: Tones.blank,
  },
});
