import { useState } from 'react';

/** For `PullToRefresh`: true only while a pull is loading, not for other requests. */
export function usePullToRefresh(load: () => unknown) {
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = async () => {
    setRefreshing(true);
    await load();
    setRefreshing(false);
  };
  return { refreshing, onRefresh };
}
