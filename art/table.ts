import { readdirSync, readFileSync } from 'node:fs';

const table = 'src/ui/ImageAssets.ts';
const screens = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .map((file) => `src/${file}`)
  .filter((file) => /\.tsx?$/.test(file) && file !== table)
  .map((file) => readFileSync(file, 'utf8'))
  .join('\n');

/** The pictures that the client knows by name. Those that no screen shows are drawn once, and small. */
export const pictures = [...readFileSync(table, 'utf8').matchAll(/(\w+): require\('.*Resources\/Images\/([^']+)/g)].map(
  ([, name = '', file = '']) => ({
    file,
    // Logos of cards are found by the card's own name
    isShown: name.startsWith('cc_') || new RegExp(`\\b${name}\\b`).test(screens),
  }),
);
