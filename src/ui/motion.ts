import { AccessibilityInfo } from 'react-native';

let isMotionReduced = false;
const setMotionReduced = (isOn: boolean) => {
  isMotionReduced = isOn;
};
void AccessibilityInfo.isReduceMotionEnabled()?.then(setMotionReduced);
AccessibilityInfo.addEventListener('reduceMotionChanged', setMotionReduced);

/** 0 if the user prefers reduced motion. */
export const getAnimationDuration = (duration: number) => (isMotionReduced ? 0 : duration);
/** `Animated` has no native driver on the web. */
export const canUseNativeDriver = typeof document === 'undefined';
