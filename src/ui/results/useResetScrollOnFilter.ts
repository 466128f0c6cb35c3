import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import type { FlatList } from 'react-native';

interface FilteredList {
  /** The shown items, in order. */
  readonly ids: readonly (number | string)[];
  /** The stored sort order and filters. */
  readonly refined: object;
}
/** Scrolls to the top when filters or sorting change the results, but not when more pages load. */
export function useResetScrollOnFilter<Item>(list: RefObject<FlatList<Item> | null>, { ids, refined }: FilteredList) {
  const order = ids.join();
  const before = useRef(order);
  const compare = useEffectEvent(() => {
    if (before.current !== order) list.current?.scrollToOffset({ offset: 0, animated: false });
  });
  useEffect(() => {
    if (refined) compare();
  }, [refined]);
  useEffect(() => {
    before.current = order;
  }, [order]);
}
