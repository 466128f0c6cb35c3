import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import type { FlatList } from 'react-native';

interface Given {
  /** What is shown, in its order. */
  readonly ids: readonly (number | string)[];
  /** The order and the filters as they are stored. */
  readonly refined: object;
}
/**
 * Others than before, or others first: the list begins anew. Further pages and a mere look at the filters leave it where
 * it is.
 */
export function useTopAfterRefining<Item>(list: RefObject<FlatList<Item> | null>, { ids, refined }: Given) {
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
