import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Traveller } from './traveller';

export const pictures = join(tmpdir(), 'lormo-faults');

export type Diary = ReturnType<typeof Diary>;
/** The story of a run, and what fell short in it, each with a picture of its moment. `agreed`: what is meant so. */
export function Diary({ id, page, now }: Traveller, agreed: readonly string[]) {
  const began = now();
  const story: string[] = [];
  const found = new Map<string, string>();
  const tell = (what: string) => void story.push(`${((now() - began) / 1000).toFixed(1).padStart(6)} s  ${what}`);
  const note = async (what: string, details = '') => {
    if (found.has(what) || agreed.includes(what)) return;
    const path = join(pictures, `${id}.png`);
    found.set(what, `${details} ${path}`.trim());
    tell(`!! ${what}`);
    await page.screenshot({ path, timeout: 3000 }).catch(() => undefined);
  };
  return { story, found, tell, note };
}
