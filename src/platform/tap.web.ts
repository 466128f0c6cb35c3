import type * as Phone from './tap';

let isSecond = false;
let last = { timeStamp: Number.NEGATIVE_INFINITY, clientX: 0, clientY: 0 };
let tapped: Element | null = null;

/** Browsers count the clicks of a mouse, not the taps of a finger. */
const follows = ({ detail, pointerType, timeStamp, clientX, clientY }: PointerEvent) =>
  pointerType === 'mouse'
    ? detail > 1
    : timeStamp - last.timeStamp < 300 && Math.hypot(clientX - last.clientX, clientY - last.clientY) < 24;

// Before anyone else hears of it, links and the calendar's plain buttons too
globalThis.addEventListener?.(
  'click',
  (event) => {
    if (!event.detail) return; // By a key or a script
    isSecond = follows(event as PointerEvent);
    last = event;
    const control = (event.target as Element).closest('[tabindex], button, a, input, select');
    if (isSecond && control !== tapped) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else tapped = control;
  },
  true,
);

export const isSecondTap: typeof Phone.isSecondTap = (_, isOnce = false) => isOnce && isSecond;
