import { createStackNavigator } from '@react-navigation/stack';
import { type ComponentType, type ReactElement, Suspense } from 'react';
import type { Routes } from '@/core/routes';
import { movement } from '@/ui/motion';
import { Spinner } from '@/ui/Spinner';
import { Placeholder } from './Placeholder';
import { ScreenBoundary } from './ScreenBoundary';
import type { Tree } from './tree';

const layout = ({ children }: { children: ReactElement }) => (
  <ScreenBoundary>
    <Suspense fallback={<Spinner style={{ flex: 1 }} />}>{children}</Suspense>
  </ScreenBoundary>
);
// A card without `flex: 1` grows with its content in the browser, and lists then draw every row.
const options = () =>
  ({ cardStyle: { flex: 1 }, animation: movement(1) ? 'slide_from_right' : 'none', headerShown: false }) as const;

/** A stack over all routes of the table; those without a screen yet hold a placeholder. */
export function stackOf(names: Routes, screens: Tree<ComponentType> = {}) {
  const Stack = createStackNavigator();
  const entries = Object.entries(names).map(([name, held]) => {
    const given = screens[name];
    const component = typeof given === 'function' ? given : held ? stackOf(held, given) : Placeholder;
    return { name, component };
  });
  // biome-ignore lint/correctness/noComponentHookFactories: called once, when the module loads
  return function StackOf() {
    return (
      <Stack.Navigator screenLayout={layout} screenOptions={options}>
        {entries.map(({ name, component }) => (
          <Stack.Screen key={name} name={name} component={component} />
        ))}
      </Stack.Navigator>
    );
  };
}
