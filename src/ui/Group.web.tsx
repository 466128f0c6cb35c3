import { View } from 'react-native';
import type * as Phone from './Group';

export const Group: typeof Phone.Group = (props) => <View role="group" {...props} />;
