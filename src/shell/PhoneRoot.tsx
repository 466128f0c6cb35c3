import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { KeyboardProvider } from 'react-native-keyboard-controller';

/** Gesture and keyboard providers for the whole app. */
export const PhoneRoot = ({ children }: { readonly children: ReactNode }) => (
  <GestureHandlerRootView style={styles.container}>
    <KeyboardProvider>{children}</KeyboardProvider>
  </GestureHandlerRootView>
);

const styles = StyleSheet.create({ container: { flex: 1 } });
