import { type GestureResponderEvent, View } from 'react-native';
import type { SliderThumbProps } from './SliderThumb';

const noBrowserScroll: object = { touchAction: 'none' };

export const SliderThumb = ({ onDragStart, onDrag, style, ...view }: SliderThumbProps) => (
  <View
    onStartShouldSetResponder={() => true}
    onResponderTerminationRequest={() => false}
    onResponderGrant={({ nativeEvent }: GestureResponderEvent) => onDragStart(nativeEvent.pageX)}
    onResponderMove={({ nativeEvent }: GestureResponderEvent) => onDrag(nativeEvent.pageX)}
    {...view}
    style={[style, noBrowserScroll]}
  />
);
