import { createContext, use } from 'react';
import type * as Phone from './menuStatus';

export const MenuStatus = createContext(false);
export const useIsMenuOpen: typeof Phone.useIsMenuOpen = () => use(MenuStatus);
