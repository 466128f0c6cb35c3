import { type ComponentType, type ReactElement, Suspense } from 'react';
import type { Routes } from '@/core/routes';
import { PageEnd } from '@/ui/PageEnd';
import { Spinner } from '@/ui/Spinner';
import { cardOptions, createCards } from './cards';
import { Placeholder } from './Placeholder';
import { ScreenBoundary } from './ScreenBoundary';
import type { Tree } from './tree';

const layout = ({ children }: { children: ReactElement }) => (
  <ScreenBoundary>
    <Suspense fallback={<Spinner style={{ flex: 1 }} />}>{children}</Suspense>
  </ScreenBoundary>
);
const page = ({ children }: { children: ReactElement }) => <PageEnd>{layout({ children })}</PageEnd>;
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
      <Stack.Navigator screenOptions={cardOptions}>
        {entries.map((entry) => (
          <Stack.Screen key={entry.name} {...entry} />
        ))}
      </Stack.Navigator>
    );
  };
}
