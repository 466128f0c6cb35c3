import type { TextProps } from 'react-native';
import { spokenDuration } from './durationText';
import { Text } from './Text';

interface Props extends Omit<TextProps, 'children'> {
  readonly children?: string;
}
/** A text that may tell how long something takes: a screen reader says it in words. */
export function SpokenText({ children = '', ...props }: Props) {
  const said = spokenDuration(children);
  return (
    <Text {...props} {...(said !== children && { role: 'img', 'aria-label': said })}>
      {children}
    </Text>
  );
}
