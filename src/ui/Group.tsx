import { View, type ViewProps } from 'react-native';

/** An accessibility group in browsers. Phones would read its content twice, so there it is only a `testID`. */
export const Group = ({ role: _, 'aria-label': name, ...view }: ViewProps) => <View testID={name} {...view} />;
