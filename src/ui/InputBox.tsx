import type { ReactNode } from 'react';
import type { TextStyle } from 'react-native';

/** Where a field's letters are laid out. Phones do that for each field by itself. */
export const InputBox = ({ children }: { readonly children: ReactNode }) => children;
export const inBox: TextStyle = {};
