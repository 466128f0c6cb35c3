import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { type Thunk, useDispatch } from '@/core/state';

interface Tab {
  /** Whether the filter's options exist. They are built when the tab is first shown. */
  readonly isBuilt: boolean;
  readonly fill: () => Thunk;
  readonly save: () => Thunk;
}

/** Keeps the selection in the tab and stores it when the filter screen closes. */
export function useFilterTab({ isBuilt, fill, save }: Tab) {
  const dispatch = useDispatch();
  const filter = useNavigation().getParent();
  const leave = useEffectEvent(() => {
    if (isBuilt) dispatch(save());
  });
  useEffect(() => {
    if (isBuilt) return;
    const timer = setTimeout(() => dispatch(fill()), 100);
    return () => clearTimeout(timer);
  }, [isBuilt, fill, dispatch]);
  // Not on `blur`: a screen that closes without a transition unmounts first
  useEffect(() => filter?.addListener('beforeRemove', () => leave()), [filter]);
}
