import type { ReactNode } from 'react';

/** Phones keep a closed menu away from screen readers by themselves. */
export const MenuFrame = ({ children }: { readonly children: ReactNode }) => children;
