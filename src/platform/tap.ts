import type { GestureResponderEvent } from 'react-native';

let last = 0;
/** The second tap of a double tap hits what the first has put in its place. */
export const isSecondTap = ({ nativeEvent }: GestureResponderEvent) => {
  const isSecond = nativeEvent.timestamp - last < 300;
  last = nativeEvent.timestamp;
  return isSecond;
};
