import { readFileSync } from 'node:fs';

const signs = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';
/** The numbers of a part of a source map's mappings. */
function numbers(part: string) {
  const found: number[] = [];
  let [value, shift] = [0, 0];
  for (const sign of part) {
    const digit = signs.indexOf(sign);
    value += (digit & 31) * 2 ** shift;
    shift += 5;
    if (digit & 32) continue;
    found.push(value & 1 ? -Math.floor(value / 2) : value / 2);
    [value, shift] = [0, 0];
  }
  return found;
}
/** A package, or a folder of the app. */
const ownerOf = (source: string) =>
  /.*node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(source)?.[1] ?? /\bsrc\/[^/]+/.exec(source)?.[0] ?? 'others';

/** The text of scripts by what it comes from; a source map lies beside each. */
export function textsOf(scripts: readonly string[]): ReadonlyMap<string, string> {
  const held = new Map<string, string>();
  for (const script of scripts) {
    const lines = readFileSync(script, 'utf8').split('\n');
    const map: { sources: string[]; mappings: string } = JSON.parse(readFileSync(`${script}.map`, 'utf8'));
    let source = 0;
    for (const [at, line] of map.mappings.split(';').entries()) {
      let [column, owner] = [0, 'others'];
      const take = (end: number) => {
        held.set(owner, (held.get(owner) ?? '') + (lines[at]?.slice(column, end) ?? ''));
        column = end;
      };
      for (const part of line.split(',').filter(Boolean)) {
        const [step = 0, change] = numbers(part);
        take(column + step);
        source += change ?? 0;
        if (change !== undefined) owner = ownerOf(map.sources[source] ?? '');
      }
      take(lines[at]?.length ?? column);
    }
  }
  return held;
}
/** Bytes of scripts by what they come from, the largest first. */
export const heldBy = (scripts: readonly string[]): readonly (readonly [owner: string, bytes: number])[] =>
  [...textsOf(scripts)].map(([owner, text]) => [owner, text.length] as const).sort(([, a], [, b]) => b - a);
