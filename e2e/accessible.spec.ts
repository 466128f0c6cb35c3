import { execFile } from 'node:child_process';
import { promisify } from 'node:util';
import { expect, test } from './journey';

/** One screen of each kind; `npm run pictures -- --axe --sizes` checks all of them. */
const scenes = 'home,menu,results,busSeats,hotelRooms,offersAnswer,points';
/** Serious findings in the output; minor ones are ignored. */
const grave = /^\s*(serious|critical|cut off|letters|smaller|- \w+ broke off)/;

for (const [who, options] of [
  ['uses no eyes or no finger', ['--height=664', '--axe']],
  ['has a small phone and reads German', ['--width=320', '--height=640', '--lang=de', '--sizes']],
] as const)
  test(`the main screens work for a user who ${who}`, async ({ baseURL }, { outputDir }) => {
    test.setTimeout(400_000);
    const env = { ...process.env, PORT: new URL(baseURL!).port };
    const all = ['tsx', 'e2e/pictures/run.ts', outputDir, `--only=${scenes}`, '--calm', ...options];
    const { stdout } = await promisify(execFile)('npx', all, { env }).catch(
      (failed: { readonly stdout: string }) => failed,
    );
    expect(stdout).toMatch(/pictures in/);
    expect(stdout.split('\n\n').filter((found) => grave.test(found))).toEqual([]);
  });
