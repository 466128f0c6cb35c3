import { isValidElement, type ReactNode } from 'react';
import {
  TextInput as NativeInput,
  Text as NativeText,
  type StyleProp,
  type TextInputProps,
  type TextProps,
  type TextStyle as TextStyles,
} from 'react-native';
import { typeface } from '@/platform/typeface';
import { useAnnounced } from './announce';
import { toHear } from './spoken';

// Every text and text field of the app is one of these two: the app's letters beneath the caller's own style.

const base: TextStyles = { fontFamily: typeface, fontStyle: 'normal' };
export const TextStyle = (style?: StyleProp<TextStyles>) => [base, style];
export const InputTextStyle = TextStyle;

/** A reply's record in place of a text would end the whole screen. */
const canBeDrawn = (child: unknown) =>
  typeof child !== 'object' || !child || Array.isArray(child) || isValidElement(child);

/** In the browser a link within a text takes the focus, but hears no Enter. */
const followOnEnter = ({ role, onPress }: TextProps) =>
  role === 'link' && { onKeyDown: ({ key }: { key: string }) => key === 'Enter' && onPress?.({} as never) };

/** German words may part where two of them meet: "Reise-versicherung". */
const joints =
  /(?<=[a-zäöüß]{4})(?=versicherung|bedingung|nummer|zimmer|garantie|zahlung|code|angebot|anfrage|reservierung|gebühr|betrag)/g;
const parted = (words: string) => words.replace(/\b[A-Za-zÄÖÜäöüß]{11,}/g, (word) => word.replace(joints, '\u00ad'));

/** A sum never breaks in two, "1629.99 TL", nor does the word "e-mail"; an address keeps its letters. */
const unbroken = (words: unknown): ReactNode =>
  typeof words === 'string'
    ? parted(words)
        .replace(/(\d) (?=(TL|[A-Z]{3})\b)/g, '$1\u00a0')
        .replace(/\b(e)-(?=(mail|posta)(?![\w.-]*@))/gi, '$1\u2011')
    : (words as ReactNode);

const Words = ({ style, children, ...props }: TextProps) => (
  <NativeText {...props} {...toHear({ children, ...props })} {...followOnEnter(props)} style={TextStyle(style)}>
    {Array.isArray(children) ? children.filter(canBeDrawn).map(unbroken) : canBeDrawn(children) && unbroken(children)}
  </NativeText>
);
/** A status is news; other live texts were there before and change. */
function LiveWords(props: TextProps) {
  const words = [props.children].flat().filter((child) => typeof child === 'string' || typeof child === 'number');
  useAnnounced(props['aria-label'] ?? words.join(''), props.role === 'status');
  return <Words {...props} />;
}
export const Text = (props: TextProps) =>
  props['aria-live'] || props.role === 'status' ? <LiveWords {...props} /> : <Words {...props} />;
export const TextInput = ({ style, ...props }: TextInputProps & { readonly ref?: React.Ref<NativeInput> }) => (
  <NativeInput {...props} style={InputTextStyle(style)} />
);
