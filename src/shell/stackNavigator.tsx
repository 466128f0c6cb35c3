import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { getAnimationDuration } from '@/ui/motion';

export const createStackNavigator = createNativeStackNavigator;
export const getScreenOptions = (): NativeStackNavigationOptions => ({
  // Screens have headers of their own
  headerShown: false,
  animation: getAnimationDuration(1) ? 'default' : 'fade',
  contentStyle: { backgroundColor: '#f2f2f2' },
});
