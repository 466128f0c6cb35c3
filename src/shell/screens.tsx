import { type ComponentType, type ReactElement, Suspense } from 'react';
import { StyleSheet } from 'react-native';
import { type Routes, routes } from '@/core/routes';
import { ModalCloseHeader } from '@/ui/ModalHeaders';
import { PageEnd } from '@/ui/PageEnd';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Spinner } from '@/ui/Spinner';
import { Tones } from '@/ui/theme';
import { createCards } from './cards';
import { Placeholder } from './Placeholder';
import { ScreenBoundary } from './ScreenBoundary';
import type { Tree } from './tree';

interface Props {
  readonly route: { readonly name: string };
  readonly children: ReactElement;
}
/** Until a screen's file is there, its page has a header with the way back; those for signing in have a white one. */
function layout({ route, children }: Props) {
  const head =
    route.name in routes.Auth ? (
      <ModalCloseHeader wrapperStyle={styles.plain} iconStyle={styles.cross} />
    ) : (
      <ScreenHeader />
    );
  const coming = (
    <>
      {head}
      <Spinner style={styles.spinner} />
    </>
  );
  return (
    <ScreenBoundary head={head}>
      <Suspense fallback={coming}>{children}</Suspense>
    </ScreenBoundary>
  );
}
const page = (props: Props) => <PageEnd>{layout(props)}</PageEnd>;
/** A stack over all routes of the table; those without a screen yet hold a placeholder. */
export function stackOf(names: Routes, screens: Tree<ComponentType> = {}) {
  const entries = Object.entries(names).map(([name, held]) => {
    const given = screens[name];
    const component = typeof given === 'function' ? given : held ? stackOf(held, given) : Placeholder;
    return { name, component, layout: component === given ? page : layout };
  });
  const Stack = createCards();
  // biome-ignore lint/correctness/noComponentHookFactories: called once, when the module loads
  return function StackOf() {
    return (
      <Stack.Navigator>
        {entries.map((entry) => (
          <Stack.Screen key={entry.name} {...entry} />
        ))}
      </Stack.Navigator>
    );
  };
}

const styles = StyleSheet.create({
  plain: { backgroundColor: Tones.card },
  cross: { color: Tones.quiet },
  spinner: { flex: 1 },
});
