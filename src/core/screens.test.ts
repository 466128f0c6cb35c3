import { routes } from './routes';
import { back, close, deepest, depth, open, type Stack } from './screens';

const home = open(routes, undefined, ['Home'])!;
const go = (...names: (string | readonly string[])[]) =>
  names.reduce<Stack>((stack, name) => open(routes, stack, typeof name === 'string' ? [name] : name) ?? stack, home);
/** Every open route, stacks in brackets. */
const shape = ({ routes: held }: Stack): string =>
  held.map(({ name, state }) => (state ? `${name}[${shape(state)}]` : name)).join(' ');
const deepestParams = (stack: Stack): object | undefined => {
  const top = stack.routes[stack.index ?? stack.routes.length - 1]!;
  return top.state ? deepestParams(top.state) : top.params;
};
const entry = 'HomeBase[HomeEntry[HomeEntry]]';

test('the client starts on the home screen, with nothing to go back to', () => {
  expect(shape(home)).toBe(`Home[Drawer[${entry}]]`);
  expect(deepest(home)).toBe('HomeEntry');
  expect(depth(home)).toBe(1);
  expect(back(home)).toBeUndefined();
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

test('params reach the first screen inside and merge into a screen that is returned to', () => {
  const travels = open(routes, home, ['Travels'], { reservations: true })!;
  const inner = travels.routes[0]?.state?.routes[0]?.state?.routes[1]?.state?.routes[0];
  expect(inner?.params).toEqual({ reservations: true });
  // Also when another screen has covered it meanwhile
  const covered = open(routes, travels, ['Reservations'])!;
  const back = open(routes, covered, ['Travels'], { reservations: false })!;
  expect(deepestParams(back)).toEqual({ reservations: false });
  const first = open(routes, home, ['FAQ'], { a: 1, b: 1 })!;
  const again = open(routes, first, ['FAQ'], { b: 2 })!;
  expect(again.routes[0]?.state?.routes[0]?.state?.routes[1]?.params).toEqual({ a: 1, b: 2 });
});

test('closing a whole flow lands on the screen below it, or nowhere when it is not open', () => {
  expect(shape(close(go('FAQ', 'Signup'), 'Auth')!)).toBe(`Home[Drawer[${entry} FAQ]]`);
  expect(close(go('FAQ'), 'Auth')).toBeUndefined();
});

test('back closes the side menu first, then one screen at a time', () => {
  const menu = go('FAQ', 'Contact');
  const [top] = menu.routes;
  const opened: Stack = {
    ...menu,
    routes: [{ ...top!, state: { ...top!.state!, history: [{ type: 'route' }, { type: 'drawer' }] } }],
  };
  expect(deepest(back(opened))).toBe('Contact');
  expect(deepest(back(back(opened)!))).toBe('FAQ');
  expect(deepest(back(back(open(routes, opened, ['Auth'])!)!))).toBe('FAQ');
});
