/*
 * Compares the built images and the regular text font with the picture table and the app's texts.
 * All paths are relative to the project root, and art/make.ts must have written the files before.
 */
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { isWebCharacter } from './letters.ts';
import { getGlyphsByCharacter, readFont } from './sfnt.ts';
import { pictures } from './table.ts';

test('all images exist in the needed densities and take less than 2.2 MB', () => {
  const files = pictures.flatMap(({ file, isShown }) =>
    ['', '@2x', '@3x'].map((scale) => ({
      path: `Resources/Images/${file.replace(/\.\w+$/, (ending) => scale + ending)}`,
      isNeeded: !scale || isShown,
    })),
  );
  expect(files.filter(({ path, isNeeded }) => existsSync(path) !== isNeeded)).toEqual([]);
  const needed = new Set(files.filter(({ isNeeded }) => isNeeded).map(({ path }) => path));
  expect([...needed].reduce((bytes, path) => bytes + statSync(path).size, 0)).toBeLessThan(2_200_000);
});

test('the font contains every character of the texts', () => {
  const font = getGlyphsByCharacter(readFont(readFileSync('Resources/Fonts/Circular-Regular.ttf')));
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) => /[tT]exts\.ts$/.test(file));
  const used = new Set(files.flatMap((file) => [...readFileSync(`src/${file}`, 'utf8')]));
  const missing = [...used].filter((letter) => {
    const code = letter.codePointAt(0) ?? 0;
    // Line breaks and other control characters need no glyph. Anything else must be in the app's
    // font and in the range kept for the web fonts.
    return code >= 32 && !(font.has(code) && isWebCharacter(code));
  });
  expect(missing).toEqual([]);
});
