import { createContext, use } from 'react';

export const MenuOpenContext = createContext(false);
/** For components in the side menu. */
export const useIsMenuOpen = () => use(MenuOpenContext);
