import type * as Phone from './tap';

let isSecond = false;
let last = { timeStamp: Number.NEGATIVE_INFINITY, clientX: 0, clientY: 0 };
let lastControl: Element | null = null;

/** `detail` only counts mouse clicks, not touches. */
const isFollowUp = ({ detail, pointerType, timeStamp, clientX, clientY }: PointerEvent) =>
  pointerType === 'mouse'
    ? detail > 1
    : timeStamp - last.timeStamp < 300 && Math.hypot(clientX - last.clientX, clientY - last.clientY) < 24;

// Captures all clicks, also on links and the calendar's plain buttons
globalThis.addEventListener?.(
  'click',
  (event) => {
    if (!event.detail) return; // Keyboard or script
    isSecond = isFollowUp(event as PointerEvent);
    last = event;
    const control = (event.target as Element).closest('[tabindex], button, a, input, select');
    if (isSecond && control !== lastControl) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else lastControl = control;
  },
  true,
);

export const isSecondTap: typeof Phone.isSecondTap = (_, includesSameControl = false) =>
  includesSameControl && isSecond;
