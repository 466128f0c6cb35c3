import { NavigationContext } from '@react-navigation/native';
import { use, useEffect } from 'react';

/** Sets the title of the browser tab. */
export const useScreenTitle = (title?: string) => {
  const screen = use(NavigationContext);
  useEffect(() => {
    if (title) screen?.setOptions({ title: `${title} – Lormo` });
  }, [screen, title]);
};
