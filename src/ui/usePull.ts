import { useState } from 'react';

/** For `PullToRefresh`: its sign turns for what was pulled, not whenever a list is asked for. */
export function usePull(load: () => unknown) {
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = async () => {
    setRefreshing(true);
    await load();
    setRefreshing(false);
  };
  return { refreshing, onRefresh };
}
