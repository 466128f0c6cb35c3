import { NavigationContext } from '@react-navigation/native';
import { use, useEffect } from 'react';

/** What the browser's tab says while a screen is open. */
export const useScreenTitle = (title?: string) => {
  const screen = use(NavigationContext);
  useEffect(() => {
    if (title) screen?.setOptions({ title: `${title} – Lormo` });
  }, [screen, title]);
};
