import type { TextProps } from 'react-native';
import { toSpokenDuration } from './formatDuration';
import { Text } from './Text';

interface Props extends Omit<TextProps, 'children'> {
  readonly children?: string;
}
/** A text whose durations are announced in full: "2h" as "2 hours". */
export function SpokenText({ children = '', ...props }: Props) {
  const spokenText = toSpokenDuration(children);
  return (
    <Text {...props} {...(spokenText !== children && { role: 'img', 'aria-label': spokenText })}>
      {children}
    </Text>
  );
}
