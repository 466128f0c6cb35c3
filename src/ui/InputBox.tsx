import type { ReactNode } from 'react';
import type { TextStyle } from 'react-native';

/** No-op: only browsers need layout containment. */
export const InputBox = ({ children }: { readonly children: ReactNode }) => children;
export const inputBoxFill: TextStyle = {};
