import type { ReactNode } from 'react';

/** No-op: phones hide a closed menu from screen readers. */
export const MenuFrame = ({ children }: { readonly children: ReactNode }) => children;
