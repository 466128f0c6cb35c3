import { type ComponentType, type ReactElement, Suspense } from 'react';
import { StyleSheet } from 'react-native';
import { pressBack } from '@/core/backButton';
import { type Routes, routes } from '@/core/routes';
import { BottomSafeArea } from '@/ui/BottomSafeArea';
import { ModalCloseHeader } from '@/ui/ModalHeaders';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Spinner } from '@/ui/Spinner';
import { Palette } from '@/ui/theme';
import { Placeholder } from './Placeholder';
import { ScreenBoundary } from './ScreenBoundary';
import { createStackNavigator, getScreenOptions } from './stackNavigator';
import type { Tree } from './tree';

interface Props {
  readonly route: { readonly name: string };
  readonly children: ReactElement;
}
/** Shows a header with a back button until the screen has loaded; the header of sign-in screens is white. */
function layout({ route, children }: Props) {
  const header =
    route.name in routes.Auth ? (
      <ModalCloseHeader wrapperStyle={styles.plain} iconStyle={styles.cross} />
    ) : (
      <ScreenHeader />
    );
  const loading = (
    <>
      {header}
      <Spinner style={styles.spinner} />
    </>
  );
  return (
    <ScreenBoundary head={header}>
      <Suspense fallback={loading}>{children}</Suspense>
    </ScreenBoundary>
  );
}
const page = (props: Props) => <BottomSafeArea onAccessibilityEscape={pressBack}>{layout(props)}</BottomSafeArea>;
/** Creates a stack of all routes in the table, with placeholders for missing screens. */
export function createRouteStack(names: Routes, screens: Tree<ComponentType> = {}) {
  const entries = Object.entries(names).map(([name, nestedRoutes]) => {
    const screen = screens[name];
    const component =
      typeof screen === 'function' ? screen : nestedRoutes ? createRouteStack(nestedRoutes, screen) : Placeholder;
    return { name, component, layout: component === screen ? page : layout };
  });
  const Stack = createStackNavigator();
  // biome-ignore lint/correctness/noComponentHookFactories: called once, when the module loads
  return function RouteStack() {
    return (
      <Stack.Navigator screenOptions={getScreenOptions}>
        {entries.map((entry) => (
          <Stack.Screen key={entry.name} {...entry} />
        ))}
      </Stack.Navigator>
    );
  };
}

const styles = StyleSheet.create({
  plain: { backgroundColor: Palette.card },
  cross: { color: Palette.muted },
  spinner: { flex: 1 },
});
