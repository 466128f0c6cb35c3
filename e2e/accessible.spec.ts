import { execFile } from 'node:child_process';
import { promisify } from 'node:util';
import { expect, test } from './journey';

/** Goes through all scenes of `npm run pictures`: a screen that has one there is checked here too. */
test('nothing on any screen shuts out who can’t see it well or uses no finger', async ({ baseURL }, { outputDir }) => {
  test.setTimeout(600_000);
  const options = ['--height=664', '--calm', '--axe'];
  const env = { ...process.env, PORT: new URL(baseURL!).port };
  const tour = promisify(execFile)('npx', ['tsx', 'e2e/pictures/run.ts', outputDir, ...options], { env });
  const { stdout } = await tour.catch((failed: { readonly stdout: string }) => failed);
  expect(stdout).toMatch(/pictures in/);
  expect(stdout.split('\n\n').filter((found) => /^\s*(serious|critical|- \w+ broke off)/.test(found))).toEqual([]);
});
