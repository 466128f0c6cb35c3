import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

interface Listener {
  readonly press: () => boolean;
  /** A popup or frame over the screen: the browser's history counts it as a step. */
  readonly overlay: boolean;
}
let listeners: readonly Listener[] = [];
let otherwise = () => false;
const hearers = new Set<() => void>();
const change = (next: typeof listeners) => {
  listeners = next;
  for (const hear of hearers) hear();
};

/** Adds a listener of the back button; the latest is asked first and answers true when it acted. */
export const addBackListener = (press: () => boolean, overlay = false) => {
  const listener = { press, overlay };
  change([...listeners, listener]);
  return () => change(listeners.filter((other) => other !== listener));
};
/** What back means when no listener acts. */
export const setBackDefault = (press: () => boolean) => {
  otherwise = press;
};
/** The phone's back button, browser back and Escape. */
export const pressBack = () => listeners.toReversed().some(({ press }) => press()) || otherwise();

export const openOverlays = () => listeners.filter(({ overlay }) => overlay).length;
export const onOverlaysChange = (hear: () => void) => {
  hearers.add(hear);
  return () => void hearers.delete(hear);
};

/** A screen's own answer to the back button and the swipe back: true when it acted. */
export function useBackButton(press: () => boolean, active = true) {
  const latest = useEffectEvent(press);
  const screen = useNavigation();
  useEffect(() => {
    if (!active) return;
    // Another screen may lie over it
    const forget = addBackListener(() => screen.isFocused() && latest());
    // An iPhone's swipe only tells that it is about to close the screen
    const end = screen.addListener('beforeRemove', (event) => {
      if (event.data.action.type === 'POP' && latest()) event.preventDefault();
    });
    return () => {
      forget();
      end();
    };
  }, [active, screen]);
}

/** Back, browser back and Escape close a frame or popup while it is open. */
export function useBackToClose(open: boolean, close: () => void) {
  const latest = useEffectEvent(close);
  useEffect(() => {
    if (!open) return;
    return addBackListener(() => {
      latest();
      return true;
    }, true);
  }, [open]);
}
