import { chromium } from '@playwright/test';
import { start } from '../sandbox/server';
import { launching } from '../scripts/browser.mjs';

const { PORT = '0', DIST = 'dist-test', BESIDE = '3' } = process.env;

/** A browser, and the address of the build in DIST: served anew, unless PORT names where it is served already. */
export async function openServed() {
  const given = `http://localhost:${PORT}`;
  const isServed = await fetch(given).then(
    ({ ok }) => ok,
    () => false,
  );
  const url = isServed ? given : `http://localhost:${(await start(Number(PORT), DIST)).port}`;
  const app = await chromium.launch(launching());
  return { app, url };
}

/** The options of a command line: --minutes=3 --all */
export const optionsOf = (given: readonly string[]): { readonly [name: string]: string | undefined } =>
  Object.fromEntries(given.filter((one) => one.startsWith('--')).map((one) => `${one.slice(2)}=`.split('=')));

/** Works through a list, BESIDE at a time (3), and begins nothing after `end`; the result is how many were begun. */
export async function sideBySide<Item>(
  list: readonly Item[],
  work: (item: Item) => Promise<unknown>,
  end = Number.POSITIVE_INFINITY,
) {
  let begun = 0;
  const next = async () => {
    while (begun < list.length && Date.now() < end) {
      begun += 1;
      await work(list[begun - 1]!);
    }
  };
  await Promise.all(Array.from({ length: Number(BESIDE) }, next));
  return begun;
}
