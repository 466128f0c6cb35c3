import type { ReactNode } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { BaseScreen } from '../BaseScreen';
import { Tones } from '../theme';

/** Around the results of a search: their head and their list. */
export const ResultsPage = ({ children }: { readonly children: ReactNode }) => (
  <BaseScreen>
    <StatusBar barStyle="light-content" animated />
    <View style={styles.page}>{children}</View>
  </BaseScreen>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Tones.ground } });
