import { startTransition, useState } from 'react';
import { useText } from '@/core/dictionary';
import { latest } from '@/core/latest';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { AutoCompleteModal } from '@/ui/AutoCompleteModal';
import type { FindPlaces } from './autocomplete';

interface Props<Item> {
  readonly isVisible: boolean;
  readonly placeHolder?: string;
  /** Shown while nothing is typed. */
  readonly history: readonly Item[];
  readonly find: FindPlaces<Item>;
  readonly row: (item: Item) => { readonly code?: string; readonly text: string };
  readonly onItemSelected: (item: Item) => unknown;
  readonly onCloseListener: () => unknown;
}

/** Asks the server for places at every letter. Each opening starts with an empty box. */
export const PlacePicker = <Item,>(props: Props<Item>) => (props.isVisible ? <Picker {...props} /> : null);

function Picker<Item>({ history, find, row, onItemSelected, onCloseListener, placeHolder }: Props<Item>) {
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const [inputText, setText] = useState('');
  const [found, setFound] = useState<readonly Item[]>([]);
  const [ask] = useState(latest);
  const results = inputText ? found : history;

  // The rows may take their time, so that each letter shows at once
  const search = async (term: string) => {
    startTransition(() => setText(term));
    const isNewest = ask();
    if (!term) return startTransition(() => setFound([]));
    const { data = [] } = await find(languageCode, term);
    if (isNewest()) startTransition(() => setFound(data));
  };
  return (
    <AutoCompleteModal
      isVisible
      placeHolder={placeHolder}
      inputText={inputText}
      pastSearchTitle={text('FlightLatestSearches')}
      listItems={results.map((item, index) => ({ index, ...row(item) }))}
      onTextChanged={search}
      onCloseListener={onCloseListener}
      onItemSelected={(index) => {
        onCloseListener();
        onItemSelected(results[index]!);
      }}
    />
  );
}
