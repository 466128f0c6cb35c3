import { closeRoute, countSteps, getActiveRouteName, goBack, type NavigatorState, openRoute } from './navigatorState';
import { routes } from './routes';

const home = openRoute(routes, undefined, ['Home'])!;
const go = (...names: (string | readonly string[])[]) =>
  names.reduce<NavigatorState>(
    (stack, name) => openRoute(routes, stack, typeof name === 'string' ? [name] : name) ?? stack,
    home,
  );
/** Open routes, nested ones in brackets. */
const shape = ({ routes: held }: NavigatorState): string =>
  held.map(({ name, state }) => (state ? `${name}[${shape(state)}]` : name)).join(' ');
const deepestParams = (stack: NavigatorState): object | undefined => {
  const top = stack.routes[stack.index ?? stack.routes.length - 1]!;
  return top.state ? deepestParams(top.state) : top.params;
};
const entry = 'HomeBase[HomeEntry[HomeEntry]]';

test('starts on the home screen, with nothing to go back to', () => {
  expect(shape(home)).toBe(`Home[Drawer[${entry}]]`);
  expect(getActiveRouteName(home)).toBe('HomeEntry');
  expect(countSteps(home)).toBe(1);
  expect(goBack(home)).toBeUndefined();
});

test.each([
  ['a menu screen', ['FAQ'], `Home[Drawer[${entry} FAQ]]`],
  ['a screen twice: it is returned to', ['FAQ', 'Contact', 'FAQ'], `Home[Drawer[${entry} FAQ]]`],
  ['an area with a screen of its own name', ['Travels'], `Home[Drawer[${entry} Travels[Travels]]]`],
  ['the chat of the home stack from home', ['LiveChat'], 'Home[Drawer[HomeBase[HomeEntry[HomeEntry LiveChat]]]]'],
  [
    'a name that many stacks hold: the one of this flow',
    ['Payment', 'BillingAddress'],
    `Home[Drawer[${entry}]] Payment[Reserve BillingAddress]`,
  ],
  [
    'a screen of an area that is not open',
    [['Refund', 'RefundShowOffer']],
    `Home[Drawer[${entry} Refund[RefundShowOffer[RefundShowOffer]]]]`,
  ],
  ['a screen deep inside by its name alone', ['Signup'], `Home[Drawer[${entry}]] Auth[Signup]`],
  ['no such screen', ['Nowhere'], `Home[Drawer[${entry}]]`],
] as const)('opens %s', (_, names, expected) => {
  expect(shape(go(...names))).toBe(expected);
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
  expect(shape(closeRoute(go('FAQ', 'Signup'), 'Auth')!)).toBe(`Home[Drawer[${entry} FAQ]]`);
  expect(closeRoute(go('FAQ'), 'Auth')).toBeUndefined();
});

test('back closes the side menu first, then one screen at a time', () => {
  const menu = go('FAQ', 'Contact');
  const [top] = menu.routes;
  const opened: NavigatorState = {
    ...menu,
    routes: [{ ...top!, state: { ...top!.state!, history: [{ type: 'route' }, { type: 'drawer' }] } }],
  };
  expect(getActiveRouteName(goBack(opened))).toBe('Contact');
  expect(getActiveRouteName(goBack(goBack(opened)!))).toBe('FAQ');
  expect(getActiveRouteName(goBack(goBack(openRoute(routes, opened, ['Auth'])!)!))).toBe('FAQ');
});
