import { View, type ViewProps } from 'react-native';

/**
 * Things that belong together. Browsers say its name on the way in; phones would stop at the whole as well, and say what
 * is in it twice. Only tests find it by its name there.
 */
export const Group = ({ role: _, 'aria-label': name, ...view }: ViewProps) => <View testID={name} {...view} />;
