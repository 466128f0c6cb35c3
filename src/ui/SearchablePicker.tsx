import { type ReactNode, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { Empty } from './Empty';
import { PickerPage } from './PickerPage';
import { toSearchSlug } from './searchSlug';
import { Touch } from './Touch';
import { forWords, Space, Tones } from './theme';

interface Props<Item> {
  readonly isVisible: boolean;
  /** Each carries its own place in the list. */
  readonly items: readonly Item[];
  /** The text field that is searched. */
  readonly filterKey: keyof Item;
  /** One with digits, found by those it begins with. */
  readonly codeKey?: keyof Item;
  readonly selectedIndex?: number;
  readonly placeHolder?: string;
  readonly itemView: (item: Item, isSelected: boolean) => ReactNode;
  readonly onItemSelected?: (item: Item) => unknown;
  /** Hears the entry chosen so far, if there is one. */
  readonly onCloseListener: (item?: Item) => unknown;
}

/** As high as the letters that the reader asked for need. */
const rowHeight = forWords(52);

/** Chooses one of a long list, which it searches as the traveller types. */
export const SearchablePicker = <Item extends { readonly index: number }>(props: Props<Item>) =>
  props.isVisible ? <Picker {...props} /> : null;

function Picker<Item extends { readonly index: number }>(props: Props<Item>) {
  const { items, filterKey, codeKey, selectedIndex, placeHolder, itemView, onItemSelected, onCloseListener } = props;
  const text = useText();
  /** Absent until something is typed. */
  const [searchWord, setSearchWord] = useState<string>();
  const list = useRef<FlatList>(null);
  const close = () => void onCloseListener(items.find(({ index }) => index === selectedIndex));
  const wanted = toSearchSlug(searchWord ?? '');
  const filteredItems = items.filter(
    (item) =>
      toSearchSlug(`${item[filterKey]}`).includes(wanted) ||
      (codeKey && toSearchSlug(`${item[codeKey]}`).startsWith(wanted)),
  );
  return (
    <PickerPage
      close={close}
      value={searchWord ?? ''}
      onChangeText={(typed) => {
        setSearchWord(typed);
        list.current?.scrollToOffset({ offset: 0, animated: false });
      }}
      placeholder={placeHolder}
    >
      <FlatList
        ref={list}
        data={filteredItems}
        keyExtractor={({ index }) => `${index}`}
        initialNumToRender={19}
        // A list that was empty in between would wait for ever to be scrolled there
        initialScrollIndex={
          searchWord === undefined ? Math.max(0, items.findIndex(({ index }) => index === selectedIndex) - 2) : 0
        }
        ListEmptyComponent={
          wanted ? (
            <Empty icon="search" title={text('LabelNothingFound')} text={text('LabelNothingFoundText')} />
          ) : undefined
        }
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        getItemLayout={(_, index) => ({ index, length: rowHeight, offset: rowHeight * index })}
        renderItem={({ item }) => {
          const isSelected = item.index === selectedIndex;
          return (
            <Touch style={styles.row} state={{ selected: isSelected }} onPress={() => onItemSelected?.(item)}>
              {itemView(item, isSelected)}
              <View style={styles.line} />
            </Touch>
          );
        }}
      />
    </PickerPage>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: rowHeight, paddingHorizontal: Space.edge },
  line: { position: 'absolute', left: 16, right: 16, bottom: 0, height: 1, backgroundColor: Tones.line },
});
