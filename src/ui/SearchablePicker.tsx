import { type ReactNode, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { EditText } from './EditText';
import { FullFrame, useTopSpace } from './Frame';
import { IconButton } from './IconButton';
import { LormoIcons } from './LormoIcons';
import { toSearchSlug } from './searchSlug';
import { Touch } from './Touch';
import { Colors, LormoImages } from './theme';

interface Props<Item> {
  readonly isVisible: boolean;
  /** Each carries its own place in the list. */
  readonly items: readonly Item[];
  /** The text field that is searched. */
  readonly filterKey: keyof Item;
  readonly selectedIndex?: number;
  readonly placeHolder?: string;
  readonly itemView: (item: Item, isSelected: boolean) => ReactNode;
  readonly onItemSelected?: (item: Item) => unknown;
  /** Hears the entry chosen so far, if there is one. */
  readonly onCloseListener: (item?: Item) => unknown;
}

const rowHeight = 50;

/** Chooses one of a long list, which it searches as the traveller types. */
export const SearchablePicker = <Item extends { readonly index: number }>(props: Props<Item>) =>
  props.isVisible ? <Picker {...props} /> : null;

function Picker<Item extends { readonly index: number }>(props: Props<Item>) {
  const { items, filterKey, selectedIndex, placeHolder, itemView, onItemSelected, onCloseListener } = props;
  const [searchWord, search] = useState('');
  const list = useRef<FlatList>(null);
  const text = useText();
  const close = () => void onCloseListener(items.find(({ index }) => index === selectedIndex));
  const paddingTop = useTopSpace();
  const wanted = toSearchSlug(searchWord);
  const filteredItems = items.filter((item) => toSearchSlug(`${item[filterKey]}`).includes(wanted));
  return (
    <FullFrame label={placeHolder} closeModal={close}>
      <View style={[styles.screen, { paddingTop }]}>
        <View style={styles.search}>
          <EditText
            value={searchWord}
            onChangeText={(typed) => {
              search(typed);
              list.current?.scrollToOffset({ offset: 0, animated: false });
            }}
            placeholder={placeHolder}
            wrapperStyle={styles.box}
            fontIcon={<LormoIcons name="search" size={LormoImages.medium} style={{ color: Colors.grey_7 }} />}
          />
          <IconButton label={text('LabelClose') ?? ''} wrapperStyle={styles.close} onPress={close}>
            <LormoIcons name="cancel" size={LormoImages.medium} style={{ color: Colors.grey_8 }} />
          </IconButton>
        </View>
        <FlatList
          ref={list}
          data={filteredItems}
          keyExtractor={({ index }) => `${index}`}
          initialNumToRender={19}
          keyboardShouldPersistTaps="handled"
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
      </View>
    </FullFrame>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  search: { flexDirection: 'row', alignItems: 'center', paddingLeft: 12, paddingBottom: 8 },
  close: { width: 52, height: 52, alignItems: 'center', justifyContent: 'center' },
  box: { flex: 1, borderRadius: 5 },
  row: { flexDirection: 'row', alignItems: 'center', height: rowHeight, paddingHorizontal: 16 },
  line: { position: 'absolute', left: '2%', right: '2%', bottom: 0, height: 1, backgroundColor: Colors.grey_3 },
});
