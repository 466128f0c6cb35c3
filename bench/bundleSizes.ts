import { readFileSync } from 'node:fs';

const base64Digits = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';
/** Decodes a segment of a source map (Base64 VLQ). */
function decodeVlq(part: string) {
  const found: number[] = [];
  let [value, shift] = [0, 0];
  for (const sign of part) {
    const digit = base64Digits.indexOf(sign);
    value += (digit & 31) * 2 ** shift;
    shift += 5;
    if (digit & 32) continue;
    found.push(value & 1 ? -Math.floor(value / 2) : value / 2);
    [value, shift] = [0, 0];
  }
  return found;
}
/** A package, or a folder in `src`. */
const getOwner = (source: string) =>
  /.*node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(source)?.[1] ?? /\bsrc\/[^/]+/.exec(source)?.[0] ?? 'others';

/** Groups the code of scripts by package or folder, using their source maps. */
export function getTextByOwner(scripts: readonly string[]): ReadonlyMap<string, string> {
  const textByOwner = new Map<string, string>();
  for (const script of scripts) {
    const lines = readFileSync(script, 'utf8').split('\n');
    const map: { sources: string[]; mappings: string } = JSON.parse(readFileSync(`${script}.map`, 'utf8'));
    let source = 0;
    for (const [at, line] of map.mappings.split(';').entries()) {
      let [column, owner] = [0, 'others'];
      const take = (end: number) => {
        textByOwner.set(owner, (textByOwner.get(owner) ?? '') + (lines[at]?.slice(column, end) ?? ''));
        column = end;
      };
      for (const part of line.split(',').filter(Boolean)) {
        const [step = 0, change] = decodeVlq(part);
        take(column + step);
        source += change ?? 0;
        if (change !== undefined) owner = getOwner(map.sources[source] ?? '');
      }
      take(lines[at]?.length ?? column);
    }
  }
  return textByOwner;
}
export const getSizesByOwner = (scripts: readonly string[]): readonly (readonly [owner: string, bytes: number])[] =>
  [...getTextByOwner(scripts)].map(([owner, text]) => [owner, text.length] as const).sort(([, a], [, b]) => b - a);
