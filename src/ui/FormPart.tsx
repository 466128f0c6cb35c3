import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Group } from './Group';

interface Props {
  readonly 'aria-label': string;
  /** Below the first window: it may wait until it comes near. */
  readonly isFar?: boolean;
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}
/** One of many alike in a long form, such as a traveller. Phones draw only what is seen by themselves. */
export const FormPart = ({ isFar: _, ...rest }: Props) => <Group {...rest} />;
