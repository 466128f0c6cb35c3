import { execFile } from 'node:child_process';
import { promisify } from 'node:util';
import { expect, test } from './journey';

/** A screen of each kind; `npm run pictures -- --axe` goes through all of them. */
const scenes = 'home,menu,results,busSeats,hotelRooms,offersAnswer';
test('nothing on the main screens shuts out who can’t see it well or uses no finger', async ({ baseURL }, {
  outputDir,
}) => {
  test.setTimeout(400_000);
  const options = [`--only=${scenes}`, '--height=664', '--calm', '--axe'];
  const env = { ...process.env, PORT: new URL(baseURL!).port };
  const tour = promisify(execFile)('npx', ['tsx', 'e2e/pictures/run.ts', outputDir, ...options], { env });
  const { stdout } = await tour.catch((failed: { readonly stdout: string }) => failed);
  expect(stdout).toMatch(/pictures in/);
  expect(stdout.split('\n\n').filter((found) => /^\s*(serious|critical|- \w+ broke off)/.test(found))).toEqual([]);
});
