import { isValidElement, type ReactNode } from 'react';
import type { TextProps } from 'react-native';

/** Marks between two parts of a text, "08:30 - 09:45", and masked digits are a pause: phones would read each by its name. */
export const spoken = (text: string) => text.replace(/\s+[-–—·•|→]\s+|[\s-]*\*{2}[\s*-]*/g, ', ');

/** The words in a text and in the texts within it. */
const wordsIn = (node: ReactNode): string => {
  if (Array.isArray(node)) return node.map(wordsIn).join('');
  if (isValidElement<{ readonly children?: ReactNode }>(node)) return wordsIn(node.props.children);
  return typeof node === 'string' || typeof node === 'number' ? `${node}` : '';
};

/** What phones are told of a text besides what is seen of it. */
export function toHear({ children, role, 'aria-live': live, 'aria-label': label }: TextProps): TextProps {
  const seen = wordsIn(children);
  const said = spoken(label ?? seen);
  const region = live ?? (role === 'status' ? 'polite' : undefined);
  return {
    ...(said !== seen && { 'aria-label': said }),
    // Only browsers want a role for a label: a phone would say "image"
    ...(role === 'img' && { role: undefined }),
    // React Native knows `aria-live` of views alone
    ...(region && region !== 'off' && { accessibilityLiveRegion: region }),
  };
}
