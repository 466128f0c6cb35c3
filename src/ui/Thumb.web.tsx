import { type GestureResponderEvent, View } from 'react-native';
import type { ThumbProps } from './Thumb';

/** Keeps the browser from scrolling the page under the thumb. */
const still: object = { touchAction: 'none' };

export const Thumb = ({ grab, drag, style, ...view }: ThumbProps) => (
  <View
    onStartShouldSetResponder={() => true}
    onResponderTerminationRequest={() => false}
    onResponderGrant={({ nativeEvent }: GestureResponderEvent) => grab(nativeEvent.pageX)}
    onResponderMove={({ nativeEvent }: GestureResponderEvent) => drag(nativeEvent.pageX)}
    {...view}
    style={[style, still]}
  />
);
