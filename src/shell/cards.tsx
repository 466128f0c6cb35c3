import { createStackNavigator } from '@react-navigation/stack';
import { movement } from '@/ui/motion';

/** A stack of screens, of which the upper one slides over the others. */
export const createCards = createStackNavigator;
/** A card without `flex: 1` grows with its content, and lists then draw every row. */
export const cardOptions = () =>
  ({ cardStyle: { flex: 1 }, animation: movement(1) ? 'slide_from_right' : 'none', headerShown: false }) as const;
