import { type ReactElement, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Announcement } from './Announcement';
import { searchListProps } from './keyboardProps';
import { PickerPage } from './PickerPage';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { Palette, Spacing, Typography } from './theme';

export interface AutoCompleteRow {
  /** The row's index in the caller's results. */
  readonly index: number;
  readonly code?: string;
  readonly text: string;
}
interface Props {
  readonly isVisible: boolean;
  readonly placeHolder?: string;
  readonly inputText: string;
  /** Caption shown while nothing is typed. */
  readonly hint?: string;
  readonly listItems: readonly AutoCompleteRow[];
  /** Shown instead of an empty list. */
  readonly emptyState?: ReactElement;
  readonly onTextChanged: (text: string) => unknown;
  readonly onItemSelected: (index: number) => unknown;
  readonly onSubmit?: () => unknown;
  readonly onCloseListener: () => unknown;
}

/** A full-screen search; the caller provides the results. */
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
      // react-native-web has no submitBehavior
      blurOnSubmit={false}
      onSubmitEditing={props.onSubmit}
      onChangeText={(typed) => {
        list.current?.scrollTo({ y: 0, animated: false });
        props.onTextChanged(typed);
      }}
    >
      {!inputText && !!hint && <Text style={styles.caption}>{hint}</Text>}
      <ScrollView ref={list} {...searchListProps}>
        {listItems.length ? undefined : props.emptyState}
        {listItems.map(({ index, code, text }, place) => (
          <Touchable key={index} style={styles.row} onPress={() => props.onItemSelected(index)}>
            {!!place && <View style={styles.line} />}
            {!!code && <Text style={styles.code}>{code}</Text>}
            <Text style={styles.text}>{text}</Text>
          </Touchable>
        ))}
      </ScrollView>
      {/* Enter chooses the first row */}
      <Announcement text={inputText ? listItems[0]?.text : ''} />
    </PickerPage>
  );
}

const styles = StyleSheet.create({
  caption: { ...Typography.body, padding: Spacing.edge, paddingBottom: 8, color: Palette.muted },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.field,
    minHeight: 56,
    paddingHorizontal: Spacing.edge,
  },
  code: { ...Typography.headline, minWidth: 52, color: Palette.muted },
  text: { ...Typography.headline, flex: 1, fontWeight: '400' },
  line: {
    position: 'absolute',
    top: 0,
    left: Spacing.edge,
    right: Spacing.edge,
    height: 1,
    backgroundColor: Palette.placeholder,
  },
});
