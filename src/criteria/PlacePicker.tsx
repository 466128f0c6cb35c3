import { startTransition, useRef, useState } from 'react';
import { useText } from '@/core/dictionary';
import { latest } from '@/core/latest';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { AutoCompleteModal } from '@/ui/AutoCompleteModal';
import { Empty } from '@/ui/Empty';
import { NotLoaded } from '@/ui/NotLoaded';
import { Skeleton } from '@/ui/Skeleton';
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
  /** No list: the server hasn't answered yet, or never did. */
  const [found, setFound] = useState<readonly Item[] | 'waiting' | 'silence'>([]);
  const [ask] = useState(latest);
  const answer = useRef<Promise<readonly Item[] | undefined>>(Promise.resolve(history));
  const results = inputText ? found : history;
  const items = typeof results === 'string' ? [] : results;

  // The rows may take their time, so that each letter shows at once
  const search = async (term: string) => {
    const isNewest = ask();
    startTransition(() => {
      setText(term);
      // Rows for the letters before stay until there are better ones
      setFound((before) => (term && typeof before !== 'string' && before.length ? before : 'waiting'));
    });
    answer.current = term ? find(languageCode, term).then(({ data }) => data) : Promise.resolve(history);
    const places = await answer.current;
    if (isNewest() && term) startTransition(() => setFound(places ?? 'silence'));
  };
  const choose = (item: Item) => {
    onCloseListener();
    onItemSelected(item);
  };
  /** Takes the best place for all that was typed, also when it is still on its way. */
  const takeFirst = async () => {
    const awaited = answer.current;
    const first = (await awaited)?.[0];
    if (first && awaited === answer.current) choose(first);
  };
  const nothing = () => {
    if (!inputText) return;
    if (found === 'waiting') return <Skeleton height={50} count={5} />;
    if (found === 'silence') return <NotLoaded retry={() => search(inputText)} />;
    return <Empty icon="search" title={text('LabelPlaceNotFound')} text={text('LabelPlaceNotFoundText')} />;
  };
  return (
    <AutoCompleteModal
      isVisible
      placeHolder={placeHolder}
      inputText={inputText}
      hint={text(history.length ? 'FlightLatestSearches' : 'LabelPlaceHint')}
      listItems={items.map((item, index) => ({ index, ...row(item) }))}
      nothing={nothing()}
      onTextChanged={search}
      onCloseListener={onCloseListener}
      onSubmit={takeFirst}
      onItemSelected={(index) => choose(items[index]!)}
    />
  );
}
