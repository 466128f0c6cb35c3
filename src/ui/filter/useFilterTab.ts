import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { type Step, useDispatch } from '@/core/state';

interface Tab {
  /** Whether the stored filter knows its options yet; it learns them when the tab is first shown. */
  readonly isBuilt: boolean;
  readonly fill: () => Step;
  /** Stores what is ticked. */
  readonly save: () => Step;
}

/** What is ticked stays in the tab until the whole filter closes, in whichever way. */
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
  // Not when it unmounts: then the list behind would change only after the screen has slid away
  useEffect(() => filter?.addListener('blur', () => leave()), [filter]);
}
