import type { GestureResponderEvent } from 'react-native';

let last = { timestamp: Number.NEGATIVE_INFINITY, pageX: 0, pageY: 0 };
let tapped: unknown;

/**
 * Whether it is the second tap of a double tap and hits what the first has put in its place. `isOnce`: also where it hits
 * the same control again.
 */
export const isSecondTap = (event?: GestureResponderEvent, isOnce = false) => {
  if (!event) return false;
  const { nativeEvent, currentTarget } = event;
  const { timestamp, pageX, pageY } = nativeEvent;
  const isSoon = timestamp - last.timestamp < 300;
  const isNear = Math.hypot(pageX - last.pageX, pageY - last.pageY) < 24;
  const isOther = currentTarget !== tapped;
  last = nativeEvent;
  if (isSoon && isNear && (isOnce || isOther)) return true;
  tapped = currentTarget;
  return false;
};
