import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { getAnimationDuration } from '@/ui/motion';

export const createStackNavigator = createNativeStackNavigator;
export const getScreenOptions = (): NativeStackNavigationOptions => ({
  // Screens have headers of their own
  headerShown: false,
  // From iOS 26 on, a swipe back would start anywhere on a page, also in its carousels and sliders
  fullScreenGestureEnabled: false,
  animation: getAnimationDuration(1) ? 'default' : 'fade',
  contentStyle: { backgroundColor: '#f2f2f2' },
});
