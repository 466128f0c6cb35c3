import type { GestureResponderEvent } from 'react-native';

let last = { timestamp: Number.NEGATIVE_INFINITY, pageX: 0, pageY: 0 };
let lastControl: unknown;

/**
 * True for the second tap of a double tap if it hits another control, which the first tap has revealed.
 * `includesSameControl`: also on the same control.
 */
export const isSecondTap = (event?: GestureResponderEvent, includesSameControl = false) => {
  if (!event) return false;
  const { nativeEvent, currentTarget } = event;
  const { timestamp, pageX, pageY } = nativeEvent;
  const isSoon = timestamp - last.timestamp < 300;
  const isNear = Math.hypot(pageX - last.pageX, pageY - last.pageY) < 24;
  const isOtherControl = currentTarget !== lastControl;
  last = nativeEvent;
  if (isSoon && isNear && (includesSameControl || isOtherControl)) return true;
  lastControl = currentTarget;
  return false;
};
