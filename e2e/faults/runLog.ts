import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { SimulatedUser } from './simulatedUser';

export const pictures = join(tmpdir(), 'lormo-faults');

export type RunLog = ReturnType<typeof RunLog>;
/** Logs a run and its findings, each with a screenshot. Ignores `expectedFindings` ones. */
export function RunLog({ id, page, now }: SimulatedUser, expectedFindings: readonly string[]) {
  const began = now();
  const logLines: string[] = [];
  const found = new Map<string, string>();
  const log = (what: string) => void logLines.push(`${((now() - began) / 1000).toFixed(1).padStart(6)} s  ${what}`);
  const note = async (what: string, details = '') => {
    if (found.has(what) || expectedFindings.includes(what)) return;
    const path = join(pictures, `${id}.png`);
    found.set(what, `${details} ${path}`.trim());
    log(`!! ${what}`);
    await page.screenshot({ path, timeout: 3000 }).catch(() => undefined);
  };
  return { logLines, found, log, note };
}
