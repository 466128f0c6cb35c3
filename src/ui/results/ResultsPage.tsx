import type { ReactNode } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { BaseScreen } from '../BaseScreen';
import { Palette } from '../theme';

export const ResultsPage = ({ children }: { readonly children: ReactNode }) => (
  <BaseScreen>
    <StatusBar barStyle="light-content" animated />
    <View style={styles.page}>{children}</View>
  </BaseScreen>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Palette.background } });
