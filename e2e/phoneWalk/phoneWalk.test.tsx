import { type ChildProcess, spawn } from 'node:child_process';
import { act, cleanup, render, screen } from '@testing-library/react-native/pure';
import { Alert } from 'react-native';
import type { RouteName, Routes } from '@/core/routes';
import { scenarios } from '../phones/scenarios';
import './native';
import { problems, settle } from './phone';
import { play } from './scenarioPhone';

// Runs the whole app in the phone's component tree against its own sandbox. Only native modules are mocked.

// Longer than all timeouts of a walk: if Jest aborted a walk, it would continue during the next one
jest.setTimeout(900_000);

let sandbox: ChildProcess;
let go: (name?: RouteName) => Promise<void>;
let signOut: () => Promise<void>;
beforeAll(async () => {
  sandbox = spawn(process.execPath, ['--import', 'tsx', 'sandbox/server.ts', '0']);
  const address = await new Promise((ready) =>
    sandbox.stdout?.once('data', (line) => ready(/http:\S+/.exec(`${line}`)?.[0])),
  );
  process.env.EXPO_PUBLIC_API_URL = `${address}`;
  process.env.EXPO_PUBLIC_WEB_URL = `${address}/pages`;
  const tell = (...what: unknown[]) => void problems.add(what.map(String).join(' ').slice(0, 300));
  jest.spyOn(console, 'error').mockImplementation(tell);
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  jest.spyOn(Alert, 'alert').mockImplementation((title, message, _buttons, options) => {
    tell('popup:', title, message);
    options?.onDismiss?.();
  });

  const { App }: typeof import('@/shell/App') = require('@/shell/App');
  const { store }: typeof import('@/shell/start') = require('@/shell/start');
  const { userActions }: typeof import('@/core/userActions') = require('@/core/userActions');
  const { RateActionType }: typeof import('@/core/user') = require('@/core/user');
  const { navigateNested, resetRoute }: typeof import('@/core/navigation') = require('@/core/navigation');
  go = (name) => act(async () => void store.dispatch(name ? navigateNested([name]) : resetRoute()));
  signOut = () =>
    act(async () => {
      await store.dispatch(userActions.logout());
      // After viewing a ticket, the app would ask for a rating on any screen
      store.dispatch(userActions.setAppRate({ actionType: RateActionType.Never }));
    });
  render(<App />);
});
afterAll(async () => {
  cleanup();
  sandbox.kill();
  // The timer of the rating prompt outlives its page
  await new Promise((done) => setTimeout(done, 3100));
});
beforeEach(async () => {
  problems.clear();
  await go();
  await signOut();
  await settle();
});
afterEach(() => expect([...problems]).toEqual([]));

/** The others need several starts of the app, or show the same components. Search forms keep their values. */
const played = [
  'package and baggage',
  'price alarm',
  'sorted buses',
  'bought seat',
  'bought stay',
  'refund',
  'change',
  'points',
  'points history',
  'campaigns',
  'help',
  'account',
  'return flight',
];
test.each(played)('scenario: %s', (name) => play(scenarios[name]!));

test('every route opens', async () => {
  const { routes }: typeof import('@/core/routes') = require('@/core/routes');
  const names = (table: Routes): string[] =>
    Object.entries(table).flatMap(([name, held]) => [name, ...(held ? names(held) : [])]);
  for (const name of new Set(names(routes))) {
    const known = problems.size;
    await go(name as RouteName);
    await settle(0);
    if (!screen.toJSON()) problems.add('nothing is drawn');
    if (problems.size > known) problems.add(`↑ ${name}`);
    await go('HomeEntry');
  }
});
