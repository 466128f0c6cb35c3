import { AccessibilityInfo } from 'react-native';

let isCalm = false;
const hear = (isOn: boolean) => {
  isCalm = isOn;
};
void AccessibilityInfo.isReduceMotionEnabled()?.then(hear);
AccessibilityInfo.addEventListener('reduceMotionChanged', hear);

/** How long a movement lasts: no time at all for travellers who asked their phone for less movement. */
export const movement = (duration: number) => (isCalm ? 0 : duration);
/** The browser has no second thread that could draw the movements. */
export const isDrivenNatively = typeof document === 'undefined';
