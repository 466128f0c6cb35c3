import { createNavigatorFactory, StackRouter, useNavigationBuilder } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { type ComponentType, type ReactElement, type ReactNode, Suspense } from 'react';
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

interface AloneProps {
  readonly children: ReactNode;
  readonly screenLayout: typeof layout;
}
/** Where a single route can be open nothing ever moves: it does without the cards of a stack, which take their time. */
function Alone(props: AloneProps) {
  const { state, descriptors, render } = useNavigationBuilder(StackRouter, props);
  return render(descriptors[state.routes[state.index]!.key]!.render());
}
const createAloneNavigator = createNavigatorFactory(Alone);

/** A stack over all routes of the table; those without a screen yet hold a placeholder. */
export function stackOf(names: Routes, screens: Tree<ComponentType> = {}) {
  const entries = Object.entries(names).map(([name, held]) => {
    const given = screens[name];
    const component = typeof given === 'function' ? given : held ? stackOf(held, given) : Placeholder;
    return { name, component };
  });
  const Stack = entries.length > 1 ? createStackNavigator() : createAloneNavigator();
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
