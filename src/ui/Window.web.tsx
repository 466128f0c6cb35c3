import { type CSSProperties, useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { View } from 'react-native';
import { takeFocus } from './focus';
import { movement } from './motion';
import type * as Phone from './Window';

let open: readonly HTMLElement[] = [];
/** Only the latest window hears fingers, keys and screen readers, and what lies on top of everything. */
const change = (next: typeof open) => {
  open = next;
  const latest = open.at(-1);
  for (const element of document.body.children)
    if (element instanceof HTMLElement && element.className !== 'on-top')
      element.inert = !!latest && element !== latest;
};

/** Lies over the page while it is drawn, and gives the focus back to what opened it. */
export function Window(props: Phone.WindowProps) {
  const [place, setPlace] = useState<HTMLElement>();
  // Within the page before its content is drawn: a field in it may want the focus at once
  useLayoutEffect(() => {
    const opener = document.activeElement;
    const element = document.createElement('div');
    document.body.append(element);
    change([...open, element]);
    setPlace(element);
    return () => {
      element.remove();
      change(open.filter((other) => other !== element));
      takeFocus(opener as never);
    };
  }, []);
  return place && createPortal(<Dialog {...props} />, place);
}

function Dialog({ label, isAlert, slides, children }: Phone.WindowProps) {
  const dialog = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const element = dialog.current;
    if (!element?.contains(document.activeElement)) element?.focus({ preventScroll: true });
    const way = { transform: ['translateY(100%)', 'none'] };
    if (slides) element?.animate(way, { duration: movement(250), easing: 'cubic-bezier(0.2, 0.6, 0.35, 1)' });
  }, [slides]);
  const about = { role: isAlert ? 'alertdialog' : 'dialog', 'aria-modal': true, 'aria-label': label };
  return (
    <div ref={dialog} {...about} tabIndex={-1} style={whole}>
      {children}
    </div>
  );
}
const whole: CSSProperties = {
  position: 'fixed',
  inset: 0,
  zIndex: 9999,
  display: 'flex',
  flexDirection: 'column',
  outline: 0,
};

/** The page's one main part, as a screen reader's user looks for it. */
export const WindowHost: typeof Phone.WindowHost = ({ children }) => (
  <View role="main" style={{ flex: 1 }}>
    {children}
  </View>
);
