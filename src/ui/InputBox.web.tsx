import { StyleSheet, View } from 'react-native';
import type * as Phone from './InputBox';

/** Keeps browsers from laying out the whole page on every keystroke. */
export const InputBox: typeof Phone.InputBox = ({ children }) => <View style={styles.box}>{children}</View>;
const strictContainment: object = { contain: 'strict' };
export const inputBoxFill: typeof Phone.inputBoxFill = { position: 'absolute', inset: 0, ...strictContainment };

const styles = StyleSheet.create({ box: { flex: 1, alignSelf: 'stretch', minHeight: 50 } });
