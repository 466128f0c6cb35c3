import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { inBrowser } from './letters.ts';
import { characters, readFont } from './sfnt.ts';

test('every picture is there in three densities, and all together stay light', () => {
  const table = readFileSync('src/ui/ImageAssets.ts', 'utf8').matchAll(/(Resources\/Images\/[^']+)(\.\w+)'/g);
  const files = [...table].flatMap(([, name, ending]) => ['', '@2x', '@3x'].map((scale) => name + scale + ending));
  expect(files.filter((file) => !existsSync(file))).toEqual([]);
  expect([...new Set(files)].reduce((bytes, file) => bytes + statSync(file).size, 0)).toBeLessThan(3_000_000);
});

test('the typeface draws every character of the texts', () => {
  const font = characters(readFont(readFileSync('Resources/Fonts/Circular-Regular.ttf')));
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) => /[tT]exts\.ts$/.test(file));
  const used = new Set(files.flatMap((file) => [...readFileSync(`src/${file}`, 'utf8')]));
  const missing = [...used].filter((letter) => {
    const code = letter.codePointAt(0) ?? 0;
    return code >= 32 && !(font.has(code) && inBrowser(code));
  });
  expect(missing).toEqual([]);
});
