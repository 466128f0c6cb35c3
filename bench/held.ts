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

/** Bytes of a script by what they come from, the largest first; its source map lies beside it. */
export function heldBy(scripts: readonly string[]): readonly (readonly [owner: string, bytes: number])[] {
  const held = new Map<string, number>();
  for (const script of scripts) {
    const lines = readFileSync(script, 'utf8').split('\n');
    const map: { sources: string[]; mappings: string } = JSON.parse(readFileSync(`${script}.map`, 'utf8'));
    let source = 0;
    for (const [at, line] of map.mappings.split(';').entries()) {
      let [column, owner] = [0, 'others'];
      const take = (end: number) => {
        held.set(owner, (held.get(owner) ?? 0) + end - column);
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
  return [...held].sort(([, a], [, b]) => b - a);
}
