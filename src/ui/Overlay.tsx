/*
 * Fills its parent with a layer for `children`; with `isPassThrough`, touches reach what lies
 * below.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface Props {
  readonly isPassThrough?: boolean;
  readonly children: ReactNode;
}
export const Overlay = ({ isPassThrough, children }: Props) => (
  <View pointerEvents={isPassThrough ? 'none' : 'auto'} style={StyleSheet.absoluteFill}>
    {children}
  </View>
);
