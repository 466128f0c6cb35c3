import { closeRoute, countSteps, getActiveRouteName, goBack, type NavigatorState, openRoute } from './navigatorState';
import { routes } from './routes';

const home = openRoute(routes, undefined, ['Home'])!;
const openAll = (...names: (string | readonly string[])[]) =>
  names.reduce<NavigatorState>(
    (stack, name) => openRoute(routes, stack, typeof name === 'string' ? [name] : name) ?? stack,
    home,
  );
/** Open routes, nested ones in brackets. */
const describeStack = ({ routes: openRoutes }: NavigatorState): string =>
  openRoutes.map(({ name, state }) => (state ? `${name}[${describeStack(state)}]` : name)).join(' ');
const deepestParams = (stack: NavigatorState): object | undefined => {
  const top = stack.routes[stack.index ?? stack.routes.length - 1]!;
  return top.state ? deepestParams(top.state) : top.params;
};
const entry = 'HomeBase[HomeEntry[HomeEntry]]';

test('starts on the home screen, where back does nothing', () => {
  expect(describeStack(home)).toBe(`Home[Drawer[${entry}]]`);
  expect(getActiveRouteName(home)).toBe('HomeEntry');
  expect(countSteps(home)).toBe(1);
  expect(goBack(home)).toBeUndefined();
});

test.each([
  ['a menu screen', ['FAQ'], `Home[Drawer[${entry} FAQ]]`],
  ['an open screen again, by closing the ones above it', ['FAQ', 'Contact', 'FAQ'], `Home[Drawer[${entry} FAQ]]`],
  ['a stack whose first screen has the same name', ['Travels'], `Home[Drawer[${entry} Travels[Travels]]]`],
  [
    'the live chat of the home stack on the home screen',
    ['LiveChat'],
    'Home[Drawer[HomeBase[HomeEntry[HomeEntry LiveChat]]]]',
  ],
  [
    'the screen of the current stack if several stacks have its name',
    ['Payment', 'BillingAddress'],
    `Home[Drawer[${entry}]] Payment[Reserve BillingAddress]`,
  ],
  [
    'a nested screen of a closed stack by its path',
    [['Refund', 'RefundShowOffer']],
    `Home[Drawer[${entry} Refund[RefundShowOffer[RefundShowOffer]]]]`,
  ],
  ['a nested screen of a closed stack by its name', ['Signup'], `Home[Drawer[${entry}]] Auth[Signup]`],
  ['nothing for an unknown name', ['Nowhere'], `Home[Drawer[${entry}]]`],
] as const)('opens %s', (_, names, expected) => {
  expect(describeStack(openAll(...names))).toBe(expected);
});

test('passes params to the first nested screen, and merges them into an open one', () => {
  const travels = openRoute(routes, home, ['Travels'], { reservations: true })!;
  const inner = travels.routes[0]?.state?.routes[0]?.state?.routes[1]?.state?.routes[0];
  expect(inner?.params).toEqual({ reservations: true });
  // Even if another screen is on top
  const covered = openRoute(routes, travels, ['Reservations'])!;
  const back = openRoute(routes, covered, ['Travels'], { reservations: false })!;
  expect(deepestParams(back)).toEqual({ reservations: false });
  const first = openRoute(routes, home, ['FAQ'], { a: 1, b: 1 })!;
  const again = openRoute(routes, first, ['FAQ'], { b: 2 })!;
  expect(again.routes[0]?.state?.routes[0]?.state?.routes[1]?.params).toEqual({ a: 1, b: 2 });
});

test("closes a whole flow, or returns undefined if it isn't open", () => {
  expect(describeStack(closeRoute(openAll('FAQ', 'Signup'), 'Auth')!)).toBe(`Home[Drawer[${entry} FAQ]]`);
  expect(closeRoute(openAll('FAQ'), 'Auth')).toBeUndefined();
});

test('back closes the side menu first, then one screen at a time', () => {
  const menu = openAll('FAQ', 'Contact');
  const [top] = menu.routes;
  const opened: NavigatorState = {
    ...menu,
    routes: [{ ...top!, state: { ...top!.state!, history: [{ type: 'route' }, { type: 'drawer' }] } }],
  };
  expect(getActiveRouteName(goBack(opened))).toBe('Contact');
  expect(getActiveRouteName(goBack(goBack(opened)!))).toBe('FAQ');
  expect(getActiveRouteName(goBack(goBack(openRoute(routes, opened, ['Auth'])!)!))).toBe('FAQ');
});
