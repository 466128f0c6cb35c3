import type { ViewStyle } from 'react-native';

/** For the many parts of a long form. Phones draw only what is seen by themselves. */
export const unseen: ViewStyle = {};
