import { createContext, use } from 'react';

export const MenuStatus = createContext(false);
/** Whether the side menu is open; for what stands in it. */
export const useIsMenuOpen = () => use(MenuStatus);
