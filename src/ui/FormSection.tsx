import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Group } from './Group';

interface Props {
  readonly 'aria-label': string;
  /** Below the fold: may render later. */
  readonly isOffscreen?: boolean;
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}
/** A section of a long form, such as a traveller. Only browsers need `isOffscreen`. */
export const FormSection = ({ isOffscreen: _, ...rest }: Props) => <Group {...rest} />;
