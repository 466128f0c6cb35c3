import type { LayoutBox } from './layout';
import { getRole, type NativeView, type Screen } from './phone';

// Checks a page for screen readers: the elements that get the focus, and what is announced

type Props = NativeView['props'];
const isHiddenFromScreenReader = ({
  accessibilityElementsHidden,
  importantForAccessibility,
  display,
  opacity,
}: Props) =>
  accessibilityElementsHidden ||
  importantForAccessibility === 'no-hide-descendants' ||
  display === 'none' ||
  opacity === 0;
const isText = ({ name }: NativeView) => name === 'RCTText';
const isField = ({ name }: NativeView) => /TextInput|Switch/.test(name);
/** Whether screen readers focus a view as a whole. Other texts are focused one by one. */
const isFocusable = (node: NativeView) => !isText(node) && (!!node.props.accessible || isField(node));
const controls = /^(button|tab|radio|checkbox|menuitem|switch|link|adjustable|slider|textbox)$/;
const isControl = (node: NativeView) => !!node.props.onClick || controls.test(getRole(node) ?? '');

/** The text a screen reader speaks: the label, or the visible text. Android skips focusable children. */
function getSpokenText(node: NativeView, isIos: boolean): string {
  const { accessibilityLabel, placeholder, text } = node.props;
  if (accessibilityLabel || isField(node)) return accessibilityLabel ?? placeholder ?? '';
  if (node.name === 'RCTRawText') return `${text ?? ''}`;
  const inner = node.children.filter(
    (child) => !isHiddenFromScreenReader(child.props) && (isIos || !isFocusable(child)),
  );
  const texts = inner.map((child) => getSpokenText(child, isIos)).filter(Boolean);
  return /Text$/.test(node.name) ? texts.join('') : texts.join(', ').trim();
}

/** Icon glyphs, and characters that are read out by name. */
const symbols = /[\uE000-\uF8FF→←•·|✓✕]|(\d:\d\d|TL|[A-Z]{3}) [-–—] \d/;
const states: { readonly [role: string]: string } = {
  radio: 'checked',
  checkbox: 'checked',
  switch: 'checked',
  tab: 'selected',
};
function* findElementFaults(node: NativeView, name: string, isIos: boolean) {
  const { accessibilityState, accessibilityActions = [], accessibilityLabelledBy, onAccessibilityAction } = node.props;
  const role = getRole(node);
  if (!/[\p{L}\p{N}]/u.test(name)) yield 'has no accessible name';
  const [found] = symbols.exec(name) ?? [];
  if (found) yield `is announced with the symbol "${found}"`;
  if (!isControl(node)) return;
  // The label replaces the typed text
  if (node.name === 'AndroidTextInput' && node.props.accessibilityLabel && !accessibilityLabelledBy)
    yield 'has a label that replaces the typed text';
  if (!role) yield 'can be pressed but has no role';
  const state = states[role ?? ''];
  if (state && !isField(node) && typeof accessibilityState?.[state] !== 'boolean') yield `has no state ${state}`;
  if (!/^(adjustable|slider)$/.test(role ?? '')) return;
  // Android uses the listed actions, iOS the handler
  const actions = accessibilityActions.map((action: { readonly name: string }) => action.name);
  if (isIos ? !onAccessibilityAction : !actions.includes('increment') || !actions.includes('decrement'))
    yield 'has no accessibility action to move it';
  if (isIos && node.props.role === 'slider') yield 'has a role that iOS ignores';
}

const getMiddle = ({ y, height }: LayoutBox) => y + height / 2;
/** Texts are announced in source order, which may differ from the layout. */
function isOutOfOrder(node: NativeView, placeOf: ReadonlyMap<NativeView, LayoutBox>) {
  const texts: LayoutBox[] = [];
  const collect = (one: NativeView) => {
    const place = placeOf.get(one);
    // Overlays aren't part of any line
    if (isHiddenFromScreenReader(one.props) || one.props.position === 'absolute') return;
    if (isText(one) && place) texts.push(place);
    else for (const child of one.children) collect(child);
  };
  if (!node.props.accessibilityLabel) collect(node);
  return texts.some((after, index) => {
    const before = texts[index - 1];
    if (!before) return false;
    const isInColumn = after.x < before.x + before.width && before.x < after.x + after.width;
    const isInLine = Math.abs(getMiddle(after) - getMiddle(before)) < Math.min(after.height, before.height) / 2;
    return (isInColumn && after.y + after.height <= before.y) || (isInLine && after.x + after.width <= before.x);
  });
}

/** Android announces views with these roles as a whole, and then each text. */
const rolesReadAsWhole =
  /^(alert|grid|header|heading|image|img|list|menu|menubar|progressbar|radiogroup|tablist|timer|toolbar)$/;
/** Dialogs are announced on opening, web pages by themselves. */
const isAnnouncedBySystem = (node: NativeView) => node.props.role === 'dialog' || node.name === 'RNCWebView';

export function checkScreenReader(page: NativeView, places: readonly LayoutBox[], { os }: Screen): readonly string[] {
  const isIos = os === 'ios';
  const faults: string[] = [];
  const placeOf = new Map(places.map((place) => [place.node, place]));
  let isTitled = page.props.role === 'dialog';
  const walk = (node: NativeView, outer?: NativeView) => {
    if (isHiddenFromScreenReader(node.props)) return;
    const role = getRole(node);
    const report = (what: string) =>
      faults.push(`${role ?? 'text'} "${getSpokenText(node, isIos).slice(0, 60)}" ${what}`);
    if (/^(header|heading|menu)$/.test(role ?? '')) isTitled = true;
    if (node.props.textDecorationLine === 'line-through')
      report('is a struck-through price that is announced like a current one');
    const isOwn = isFocusable(node);
    const isInner = isIos && !!outer;
    if (isOwn && isInner && isControl(node))
      report(`can't be reached within "${getSpokenText(outer!, isIos).slice(0, 60)}"`);
    else if (!isIos && outer && isOwn && !isControl(node)) report('is no longer announced with its parent');
    else if (isOwn || (isText(node) && !outer)) {
      for (const fault of findElementFaults(node, getSpokenText(node, isIos), isIos)) report(fault);
      if (isOutOfOrder(node, placeOf)) report('is announced in another order than it is laid out');
    } else if (!outer && !isAnnouncedBySystem(node)) {
      const { accessibilityLabel: label } = node.props;
      const inner = label || rolesReadAsWhole.test(role ?? '') ? getSpokenText({ ...node, props: {} }, isIos) : '';
      if (!isIos && inner && (!label || inner.includes(label))) report('is announced twice');
      if (isIos && label && !inner) report('is never announced');
    }
    if (!isText(node)) for (const child of node.children) walk(child, outer ?? (isOwn ? node : undefined));
  };
  walk(page);
  return isTitled ? faults : [...faults, 'a page without a heading'];
}

/** Finds elements that are reachable behind an open modal. Native modals cover everything. */
export function checkBackground(whole: NativeView, window: NativeView): readonly string[] {
  const found: string[] = [];
  let isPassed = whole === window || /ModalHostView/.test(window.name);
  const walk = (node: NativeView) => {
    isPassed ||= node.tag === window.tag;
    if (isPassed || isHiddenFromScreenReader(node.props)) return;
    if (isFocusable(node) || isText(node))
      found.push(`"${getSpokenText(node, true).slice(0, 60)}" can be reached behind a modal`);
    else for (const child of node.children) walk(child);
  };
  walk(whole);
  return found;
}
