/*
 * Lets the user pick a place from a list that is searched on the server with every change of the
 * text. While nothing is typed, the list shows the history; otherwise it shows the found places, a
 * skeleton, an error with a retry or a note that nothing was found. Replies can arrive out of
 * order, so a guard lets just the newest search change the list. The inner component is mounted
 * only while visible, so each opening starts with an empty input.
 */
import { startTransition, useRef, useState } from 'react';
import { useText } from '@/core/dictionary';
import { createRequestGuard } from '@/core/requestGuard';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { AutoCompleteModal } from '@/ui/AutoCompleteModal';
import { EmptyState } from '@/ui/EmptyState';
import { LoadError } from '@/ui/LoadError';
import { Skeleton } from '@/ui/Skeleton';
import type { FindPlaces } from './autocomplete';

interface Props<Item> {
  readonly isVisible: boolean;
  readonly placeHolder?: string;
  /** Shown while nothing is typed. */
  readonly history: readonly Item[];
  /**
   * A reply without `data` counts as a failed request, an empty list as nothing found.
   */
  readonly find: FindPlaces<Item>;
  readonly row: (item: Item) => { readonly code?: string; readonly text: string };
  readonly onItemSelected: (item: Item) => unknown;
  readonly onCloseListener: () => unknown;
}

/** Searches places on the server while typing. */
export const PlacePicker = <Item,>(props: Props<Item>) => (props.isVisible ? <Picker {...props} /> : null);

function Picker<Item>({ history, find, row, onItemSelected, onCloseListener, placeHolder }: Props<Item>) {
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const [inputText, setText] = useState('');
  const [foundPlaces, setFoundPlaces] = useState<readonly Item[] | 'loading' | 'noResponse'>([]);
  // Passed as an initializer, so one guard is created and kept for all renders.
  const [startRequest] = useState(createRequestGuard);
  // Starts with the history, so that submitting before typing picks its first entry.
  const latestSearch = useRef<Promise<readonly Item[] | undefined>>(Promise.resolve(history));
  // Clearing the input sets foundPlaces to 'loading', which stays unseen here; the next search
  // then starts with the skeleton instead of old rows.
  const results = inputText ? foundPlaces : history;
  const items = typeof results === 'string' ? [] : results;

  // A transition: the input stays responsive while rows render
  const search = async (term: string) => {
    const isNewest = startRequest();
    startTransition(() => {
      setText(term);
      // Keep the previous rows until the new ones arrive
      setFoundPlaces((before) => (term && typeof before !== 'string' && before.length ? before : 'loading'));
    });
    // Set before the first await, so that selectFirst finds this search even if the user submits
    // right after typing.
    latestSearch.current = term ? find(languageCode, term).then(({ data }) => data) : Promise.resolve(history);
    const places = await latestSearch.current;
    // Drops the reply if another search has started since, or if the input was cleared.
    if (isNewest() && term) startTransition(() => setFoundPlaces(places ?? 'noResponse'));
  };
  const choose = (item: Item) => {
    onCloseListener();
    onItemSelected(item);
  };
  /** Picks the first result, once a pending search is done. */
  const selectFirst = async () => {
    // Remembered for the comparison below: if the user types on during the wait, the ref holds
    // another promise and nothing is picked, as the result would belong to the older text.
    const pending = latestSearch.current;
    const first = (await pending)?.[0];
    if (first && pending === latestSearch.current) choose(first);
  };
  const renderEmptyState = () => {
    // An empty history needs no note; the hint above the list is enough.
    if (!inputText) return;
    if (foundPlaces === 'loading') return <Skeleton height={50} count={5} />;
    if (foundPlaces === 'noResponse') return <LoadError onRetry={() => search(inputText)} />;
    return <EmptyState icon="search" title={text('LabelPlaceNotFound')} text={text('LabelPlaceNotFoundText')} />;
  };
  return (
    <AutoCompleteModal
      isVisible
      placeHolder={placeHolder}
      inputText={inputText}
      hint={text(history.length ? 'FlightLatestSearches' : 'LabelPlaceHint')}
      listItems={items.map((item, index) => ({ index, ...row(item) }))}
      emptyState={renderEmptyState()}
      onTextChanged={search}
      onCloseListener={onCloseListener}
      onSubmit={selectFirst}
      onItemSelected={(index) => choose(items[index]!)}
    />
  );
}
