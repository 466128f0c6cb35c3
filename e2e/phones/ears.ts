import type { Place } from './layout';
import { type Drawn, roleOf, type Screen } from './phone';

// What a screen reader meets on a page: each thing that it stops at, and what it says there

type Props = Drawn['props'];
/** Not drawn, or kept from screen readers with all that is in it. */
const isSilent = ({ accessibilityElementsHidden, importantForAccessibility, display, opacity }: Props) =>
  accessibilityElementsHidden ||
  importantForAccessibility === 'no-hide-descendants' ||
  display === 'none' ||
  opacity === 0;
const isText = ({ name }: Drawn) => name === 'RCTText';
const isField = ({ name }: Drawn) => /TextInput|Switch/.test(name);
/** A screen reader stops there and says the whole of it, or at each text that lies in no such view. */
const isStop = (node: Drawn) => !isText(node) && (!!node.props.accessible || isField(node));
const controls = /^(button|tab|radio|checkbox|menuitem|switch|link|adjustable|slider|textbox)$/;
const isControl = (node: Drawn) => !!node.props.onClick || controls.test(roleOf(node) ?? '');

/** What is said of a view: its label, or else the texts in it. Android leaves out what is a stop of its own. */
function heard(node: Drawn, isIos: boolean): string {
  const { accessibilityLabel, placeholder, text } = node.props;
  if (accessibilityLabel || isField(node)) return accessibilityLabel ?? placeholder ?? '';
  if (node.name === 'RCTRawText') return `${text ?? ''}`;
  const inner = node.children.filter((child) => !isSilent(child.props) && (isIos || !isStop(child)));
  const said = inner.map((child) => heard(child, isIos)).filter(Boolean);
  return /Text$/.test(node.name) ? said.join('') : said.join(', ').trim();
}

/** Letters of the icon font, and signs that are read by their names. */
const sign = /[\uE000-\uF8FF→←•·|✓✕]|(\d:\d\d|TL|[A-Z]{3}) [-–—] \d/;
const states: { readonly [role: string]: string } = {
  radio: 'checked',
  checkbox: 'checked',
  switch: 'checked',
  tab: 'selected',
};
function* faultsOfStop(node: Drawn, name: string, isIos: boolean) {
  const { accessibilityState, accessibilityActions = [], accessibilityLabelledBy, onAccessibilityAction } = node.props;
  const role = roleOf(node);
  if (!/[\p{L}\p{N}]/u.test(name)) yield 'has no name that can be said';
  const [found] = sign.exec(name) ?? [];
  if (found) yield `is said with the sign "${found}"`;
  if (!isControl(node)) return;
  // It stands in place of what was typed
  if (node.name === 'AndroidTextInput' && node.props.accessibilityLabel && !accessibilityLabelledBy)
    yield 'is said in place of what is in the field';
  if (!role) yield 'can be pressed and has no role';
  const state = states[role ?? ''];
  if (state && !isField(node) && typeof accessibilityState?.[state] !== 'boolean')
    yield `doesn't say if it is ${state}`;
  if (!/^(adjustable|slider)$/.test(role ?? '')) return;
  // Android offers what is listed, an iPhone what is heard
  const actions = accessibilityActions.map((action: { readonly name: string }) => action.name);
  if (isIos ? !onAccessibilityAction : !actions.includes('increment') || !actions.includes('decrement'))
    yield 'can only be moved by a finger';
  if (isIos && node.props.role === 'slider') yield 'is no slider for an iPhone';
}

const middleOf = ({ y, height }: Place) => y + height / 2;
/** The texts of a control are said as they were written, not as they stand. */
function isOutOfOrder(node: Drawn, placeOf: ReadonlyMap<Drawn, Place>) {
  const texts: Place[] = [];
  const collect = (one: Drawn) => {
    const place = placeOf.get(one);
    // What lies over a picture belongs to no line
    if (isSilent(one.props) || one.props.position === 'absolute') return;
    if (isText(one) && place) texts.push(place);
    else for (const child of one.children) collect(child);
  };
  if (!node.props.accessibilityLabel) collect(node);
  return texts.some((after, index) => {
    const before = texts[index - 1];
    if (!before) return false;
    const isInColumn = after.x < before.x + before.width && before.x < after.x + after.width;
    const isInLine = Math.abs(middleOf(after) - middleOf(before)) < Math.min(after.height, before.height) / 2;
    return (isInColumn && after.y + after.height <= before.y) || (isInLine && after.x + after.width <= before.x);
  });
}

/** Of a view with such a role Android says all texts at once, and then each of them. */
const saidWhole =
  /^(alert|grid|header|heading|image|img|list|menu|menubar|progressbar|radiogroup|tablist|timer|toolbar)$/;
/** A window's name is said as it opens; a web page speaks for itself. */
const hasOwnVoice = (node: Drawn) => node.props.role === 'dialog' || node.name === 'RNCWebView';

export function ears(page: Drawn, places: readonly Place[], { os }: Screen): readonly string[] {
  const isIos = os === 'ios';
  const faults: string[] = [];
  const placeOf = new Map(places.map((place) => [place.node, place]));
  let isTitled = page.props.role === 'dialog';
  const walk = (node: Drawn, outer?: Drawn) => {
    if (isSilent(node.props)) return;
    const role = roleOf(node);
    const says = (what: string) => faults.push(`${role ?? 'text'} "${heard(node, isIos).slice(0, 60)}" ${what}`);
    if (/^(header|heading|menu)$/.test(role ?? '')) isTitled = true;
    if (node.props.textDecorationLine === 'line-through') says('is an old price, and said like the new one');
    const isOwn = isStop(node);
    const isInner = isIos && !!outer;
    if (isOwn && isInner && isControl(node)) says(`can't be reached within "${heard(outer!, isIos).slice(0, 60)}"`);
    else if (!isIos && outer && isOwn && !isControl(node)) says('is no longer said with what it is in');
    else if (isOwn || (isText(node) && !outer)) {
      for (const fault of faultsOfStop(node, heard(node, isIos), isIos)) says(fault);
      if (isOutOfOrder(node, placeOf)) says('is said in another order than it is read');
    } else if (!outer && !hasOwnVoice(node)) {
      const { accessibilityLabel: label } = node.props;
      const inner = label || saidWhole.test(role ?? '') ? heard({ ...node, props: {} }, isIos) : '';
      if (!isIos && inner && (!label || inner.includes(label))) says('is said twice');
      if (isIos && label && !inner) says('is never said');
    }
    if (!isText(node)) for (const child of node.children) walk(child, outer ?? (isOwn ? node : undefined));
  };
  walk(page);
  return isTitled ? faults : [...faults, 'a page without a heading'];
}

/** What lies under an open window and can still be reached. A window of the phone's own covers all by itself. */
export function earsBehind(whole: Drawn, window: Drawn): readonly string[] {
  const found: string[] = [];
  let isPassed = whole === window || /ModalHostView/.test(window.name);
  const walk = (node: Drawn) => {
    isPassed ||= node.tag === window.tag;
    if (isPassed || isSilent(node.props)) return;
    if (isStop(node) || isText(node)) found.push(`"${heard(node, true).slice(0, 60)}" can be reached behind a window`);
    else for (const child of node.children) walk(child);
  };
  walk(whole);
  return found;
}
