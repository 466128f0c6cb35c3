import { readFileSync } from 'node:fs';
import { chromium } from '@playwright/test';
import { start } from '../sandbox/server';
import { getLaunchOptions } from '../scripts/browser.mjs';

const { PORT = '0', DIST = 'dist-test', PARALLEL = '3' } = process.env;

/** Opens a browser and serves the build in DIST, unless it is already served on PORT. */
export async function openBrowserAndServer() {
  const given = `http://localhost:${PORT}`;
  const isServed = await fetch(given).then(
    ({ ok }) => ok,
    () => false,
  );
  const url = isServed ? given : `http://localhost:${(await start(Number(PORT), DIST)).port}`;
  const app = await chromium.launch(getLaunchOptions());
  return { app, url };
}

/**
 * Parses command line options: --minutes=3 --all. The opening comment of `file` must describe them. Prints it and exits
 * with --help and after an unknown option.
 */
export function parseOptions(
  given: readonly string[],
  file = process.argv[1]!,
): { readonly [name: string]: string | undefined } {
  const options = Object.fromEntries(
    given.filter((one) => one.startsWith('--')).map((one) => `${one.slice(2)}=`.split('=')),
  );
  const [comment = ''] = /^(\/\/.*\n)+/.exec(readFileSync(file, 'utf8')) ?? [];
  const unknown = Object.keys(options).find((name) => name !== 'help' && !new RegExp(`--${name}\\b`).test(comment));
  if (unknown === undefined && options.help === undefined) return options;
  if (unknown !== undefined) console.error(`There is no option --${unknown}.\n`);
  console.log(comment.replace(/^\/\/ ?/gm, ''));
  process.exit(unknown === undefined ? 0 : 1);
}

/** Processes a list, PARALLEL items at a time (default: 3), until `end`. Returns how many were started. */
export async function runInParallel<Item>(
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
  await Promise.all(Array.from({ length: Number(PARALLEL) }, next));
  return begun;
}
