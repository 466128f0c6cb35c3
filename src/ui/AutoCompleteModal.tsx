import { type ReactElement, useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { EditText } from './EditText';
import { FullFrame, useTopSpace } from './Frame';
import { IconButton } from './IconButton';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { Touch } from './Touch';
import { Colors, LormoImages } from './theme';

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
  /** Over the rows while nothing is typed: they are the latest choices. */
  readonly pastSearchTitle?: string;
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

function Picker({ placeHolder, inputText, pastSearchTitle, listItems, onCloseListener, ...props }: Props) {
  const list = useRef<FlatList>(null);
  const text = useText();
  const paddingTop = useTopSpace();
  return (
    <FullFrame label={placeHolder} closeModal={onCloseListener}>
      <View style={[styles.screen, { paddingTop }]}>
        <View style={styles.search}>
          <IconButton label={text('LabelClose') ?? ''} wrapperStyle={styles.close} onPress={onCloseListener}>
            <LormoIcons name="cancel" size={LormoImages.medium} style={{ color: Colors.grey_8 }} />
          </IconButton>
          <EditText
            autoFocus
            placeholder={placeHolder}
            enterKeyHint="done"
            submitBehavior="submit"
            onSubmitEditing={props.onSubmit}
            onChangeText={(typed) => {
              list.current?.scrollToOffset({ offset: 0, animated: false });
              props.onTextChanged(typed);
            }}
            wrapperStyle={styles.box}
          />
        </View>
        {!inputText && !!pastSearchTitle && <Text style={styles.caption}>{pastSearchTitle}</Text>}
        <FlatList
          ref={list}
          data={listItems}
          keyExtractor={({ index }) => `${index}`}
          keyboardShouldPersistTaps="handled"
          ItemSeparatorComponent={Line}
          ListEmptyComponent={props.nothing}
          renderItem={({ item }) => (
            <Touch style={styles.row} onPress={() => props.onItemSelected(item.index)}>
              {!!item.code && <Text style={styles.code}>{item.code}</Text>}
              <Text style={styles.text}>{item.text}</Text>
            </Touch>
          )}
        />
      </View>
    </FullFrame>
  );
}
const Line = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  search: { flexDirection: 'row', alignItems: 'center', paddingRight: 12, paddingBottom: 8 },
  close: { width: 52, height: 52, alignItems: 'center', justifyContent: 'center' },
  box: { flex: 1, borderRadius: 5 },
  caption: { height: 50, paddingHorizontal: 16, lineHeight: 50, fontSize: 15, color: Colors.grey_7 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 50, paddingHorizontal: 16 },
  code: { width: '20%', fontSize: 18, fontWeight: '500', color: Colors.grey_7 },
  text: { flex: 1, fontSize: 16, color: Colors.black_1 },
  line: { height: 1, marginVertical: 7, marginHorizontal: '3%', backgroundColor: Colors.grey_3 },
});
