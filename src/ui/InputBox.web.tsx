import { StyleSheet, View } from 'react-native';
import type * as Phone from './InputBox';

/** Browsers lay out a whole page for each letter, unless the field's size depends on nothing in it. */
export const InputBox: typeof Phone.InputBox = ({ children }) => <View style={styles.box}>{children}</View>;
const alone: object = { contain: 'strict' };
export const inBox: typeof Phone.inBox = { position: 'absolute', inset: 0, ...alone };

const styles = StyleSheet.create({ box: { flex: 1, alignSelf: 'stretch', minHeight: 50 } });
