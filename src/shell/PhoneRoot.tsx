import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { KeyboardProvider } from 'react-native-keyboard-controller';

/** What hears of fingers and of the keyboard for the whole app. */
export const PhoneRoot = ({ children }: { readonly children: ReactNode }) => (
  <GestureHandlerRootView style={styles.whole}>
    <KeyboardProvider>{children}</KeyboardProvider>
  </GestureHandlerRootView>
);

const styles = StyleSheet.create({ whole: { flex: 1 } });
