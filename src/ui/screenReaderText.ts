import { isValidElement, type ReactNode } from 'react';
import type { TextProps } from 'react-native';

/** Replaces separators and masked digits by pauses: phones would read out each character. */
export const toScreenReaderText = (text: string) => text.replace(/\s+[-–—·•|→]\s+|[\s-]*\*{2}[\s*-]*/g, ', ');

const getTextContent = (node: ReactNode): string => {
  if (Array.isArray(node)) return node.map(getTextContent).join('');
  if (isValidElement<{ readonly children?: ReactNode }>(node)) return getTextContent(node.props.children);
  return typeof node === 'string' || typeof node === 'number' ? `${node}` : '';
};

export function getScreenReaderProps({ children, role, 'aria-live': live, 'aria-label': label }: TextProps): TextProps {
  const visibleText = getTextContent(children);
  const spokenText = toScreenReaderText(label ?? visibleText);
  const region = live ?? (role === 'status' ? 'polite' : undefined);
  return {
    ...(spokenText !== visibleText && { 'aria-label': spokenText }),
    // Browsers need this role for labels; phones would say "image"
    ...(role === 'img' && { role: undefined }),
    // React Native ignores `aria-live` on texts
    ...(region && region !== 'off' && { accessibilityLiveRegion: region }),
  };
}
