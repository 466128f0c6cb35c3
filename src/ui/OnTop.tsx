import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface Props {
  /** Taps go through it. */
  readonly isLight?: boolean;
  readonly children: ReactNode;
}
/** Lies over the app and the windows that are open. */
export const OnTop = ({ isLight, children }: Props) => (
  <View pointerEvents={isLight ? 'none' : 'auto'} style={StyleSheet.absoluteFill}>
    {children}
  </View>
);
