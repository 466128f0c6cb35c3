/** Builds the icon font, text fonts and images. `npm run art -- NAME` builds a single image or step. */
import { createReadStream, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename, dirname, extname } from 'node:path';
import sharp from 'sharp';
import svg2ttf from 'svg2ttf';
import { SVGIcons2SVGFontStream } from 'svgicons2svgfont';
import { isWebCharacter, weights } from './letters.ts';
import { createSubset, readFont, renameFont, writeFont, writeWoff2 } from './sfnt.ts';
import { pictures } from './table.ts';

const writeFile = (path: string, data: string | Uint8Array) => {
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, data);
};

/** Files are named CODE-NAME.svg. The code point must never change once it is in use. */
const glyphs = readdirSync('art/glyphs')
  .filter((file) => file.endsWith('.svg'))
  .map((file) => ({ path: `art/glyphs/${file}`, code: Number.parseInt(file, 16), name: file.slice(5, -4) }));

/**
 * Streams the SVG glyphs into one SVG font and converts that to TTF for the app and WOFF2 for the
 * web. It also writes the table of names and code points, so the fonts and the table change
 * together.
 */
async function buildIconFont() {
  const font = new SVGIcons2SVGFontStream({ fontName: 'lormofont', fontHeight: 1024, descent: 64, normalize: true });
  const parts: string[] = [];
  font.on('data', (part) => parts.push(String(part)));
  // Listens before the first glyph is written, so that neither an early error nor the end is
  // missed.
  const done = new Promise((resolve, reject) => font.on('end', resolve).on('error', reject));
  for (const { path, code, name } of glyphs) {
    // This icon has six code points, one per layer.
    const unicode = Array.from({ length: name === 'home_airlines' ? 6 : 1 }, (_, i) => String.fromCodePoint(code + i));
    // The font stream reads name and code points from the `metadata` property of each file stream.
    // The layers of `home_airlines` take its own code and the next five, so no other file may use
    // those.
    font.write(Object.assign(createReadStream(path), { metadata: { name: `lrm_${name}`, unicode } }));
  }
  font.end();
  await done;
  // A fixed timestamp keeps the font's bytes the same as long as the glyphs don't change.
  const ttf = Buffer.from(svg2ttf(parts.join(''), { ts: 0 }).buffer);
  writeFile('Resources/Fonts/lormofont.ttf', ttf);
  writeFile('public/fonts/lormofont.woff2', writeWoff2(createSubset(readFont(ttf), () => true)));
  // Lists only the first code point of each glyph. The further layers of `home_airlines` are
  // reached by counting up from it.
  const rows = glyphs.map(({ name, code }) => `  'lrm_${name}': 0x${code.toString(16)},\n`);
  writeFile(
    'src/ui/glyphs.ts',
    `// Written by art/make.ts\nexport const glyphs = {\n${rows.join('')}} as const;\n\n/** Names without the \`lrm_\` prefix. */\nexport type GlyphName = keyof typeof glyphs extends \`lrm_\${infer Name}\` ? Name : never;\n`,
  );
}

/**
 * The app gets the complete font, the web a subset cut from the same renamed font. Weight 400
 * becomes Circular-Regular.ttf and circular-400.woff2.
 */
function buildTextFonts() {
  for (const [weight, style] of weights) {
    const source = `node_modules/@expo-google-fonts/plus-jakarta-sans/${weight}${style}/PlusJakartaSans_${weight}${style}.ttf`;
    const font = renameFont(readFont(readFileSync(source)), 'Circular', style);
    writeFile(`Resources/Fonts/Circular-${style}.ttf`, writeFont(font));
    writeFile(`public/fonts/circular-${weight}.woff2`, writeWoff2(createSubset(font, isWebCharacter)));
  }
}

/**
 * Finds a drawing by its bare name in whichever subfolder it lies. Names must be unique across the
 * folders, since a later entry replaces an earlier one.
 */
const sources = new Map(
  readdirSync('art/pictures', { recursive: true, encoding: 'utf8' }).map((path) => [basename(path, '.svg'), path]),
);

/** Evaluates the {expressions} of an animated SVG for t from 0 to 1. */
function createFrames(svg: string) {
  const count = Number(/data-frames="(\d+)"/.exec(svg)?.[1] ?? 1);
  // t is i / count and never reaches 1: 36 frames run from 0 to 35/36. A frame at t = 1 would
  // repeat the first one and make the loop stutter. Anything in braces is run as JavaScript, so an
  // animated SVG can't contain a style block.
  return Array.from({ length: count }, (_, i) =>
    Buffer.from(svg.replace(/\{([^{}]+)\}/g, (_, code) => new Function('t', `return ${code}`)(i / count))),
  );
}

async function renderPicture({ file, isShown }: (typeof pictures)[number]) {
  const ending = extname(file);
  const name = basename(file, ending);
  const source = sources.get(name);
  if (!source) throw new Error(`${name}.svg is missing in art/pictures`);
  const svg = readFileSync(`art/pictures/${source}`, 'utf8');
  for (const scale of [1, 2, 3]) {
    const to = `Resources/Images/${file.slice(0, -ending.length)}${scale > 1 ? `@${scale}x` : ''}${ending}`;
    rmSync(to, { force: true });
    if (!isShown && scale > 1) continue;
    // At 72 dpi, one SVG unit becomes one pixel, so a width of 100 gives 100, 200 and 300 pixels.
    // Pictures that aren't shown are drawn once at a third of their size.
    const density = isShown ? 72 * scale : 24;
    mkdirSync(dirname(to), { recursive: true });
    if (ending === '.gif') {
      const drawn = await Promise.all(createFrames(svg).map((frame) => sharp(frame, { density }).png().toBuffer()));
      // Every frame lasts equally long, 50 ms unless the SVG says otherwise. 36 frames of 50 ms
      // make a loop of 1.8 seconds.
      const delay = Number(/data-ms="(\d+)"/.exec(svg)?.[1] ?? 50);
      await sharp(drawn, { join: { animated: true } })
        .gif({ loop: 0, delay: drawn.map(() => delay), effort: 10 })
        .toFile(to);
    } else if (ending === '.webp')
      await sharp(Buffer.from(svg), { density }).webp({ quality: 82, effort: 6 }).toFile(to);
    else await sharp(Buffer.from(svg), { density }).png({ palette: true, quality: 95, effort: 10 }).toFile(to);
  }
}

/**
 * Removes the outer tag, so that the shapes can be placed in another SVG and inherit its fill
 * colour. The file must begin with `<svg`, without an XML declaration.
 */
const mark = readFileSync('art/mark.svg', 'utf8').replace(/^<svg[^>]*>|<\/svg>\s*$/g, '');

/** Draws the mark on a square. `part`: the mark's share of the width. */
const drawMarkOnSquare = (size: number, part: number, color: string, ground?: string) =>
  sharp(
    Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 100 100">
<rect width="100" height="100" fill="${ground ?? 'none'}"/>
<g fill="${color}" transform="translate(50 50) scale(${part / 0.84}) translate(-50 -50)">${mark}</g></svg>`),
  );

/**
 * The mark's scale is its share divided by 0.84: 0.84 leaves it as drawn, 0.52 shrinks it to about
 * 0.62. `flatten` removes the alpha channel of the two icons with a red ground, since Apple
 * doesn't accept transparent app icons.
 */
async function renderAppIcons() {
  const red = '#D42A00';
  const drawings = [
    ['Resources/Images/app/icon.png', drawMarkOnSquare(1024, 0.52, '#fff', red).flatten()],
    // Android crops adaptive icons to the middle two thirds and tints themed ones.
    ['Resources/Images/app/adaptive.png', drawMarkOnSquare(1024, 0.36, '#fff')],
    ['Resources/Images/app/notification.png', drawMarkOnSquare(96, 0.84, '#fff')],
    ['Resources/Images/app/splash.png', drawMarkOnSquare(1024, 0.5, '#fff')],
    ['public/apple-touch-icon.png', drawMarkOnSquare(180, 0.52, '#fff', red).flatten()],
  ] as const;
  for (const [path, drawing] of drawings) writeFile(path, await drawing.png({ compressionLevel: 9 }).toBuffer());

  // An .ico file is a short header followed by a PNG file.
  const small = await drawMarkOnSquare(48, 0.98, red).png().toBuffer();
  const table = Buffer.from([0, 0, 1, 0, 1, 0, 48, 48, 0, 0, 1, 0, 32, 0, 0, 0, 0, 0, 22, 0, 0, 0]);
  // The PNG's size is known only after rendering, so it is filled in here. The image starts right
  // after these 22 bytes.
  table.writeUInt32LE(small.length, 14);
  writeFile('public/favicon.ico', Buffer.concat([table, small]));
}

/** Writes a preview of all icons and images: art/out/sheet.html */
function writePreview() {
  const createCell = (drawing: string, name: string) => `<figure>${drawing}<figcaption>${name}</figcaption></figure>`;
  const all = [
    ...glyphs.map(({ code, name }) => createCell(`<i>&#${code};</i>`, name)),
    ...pictures.map(({ file }) => {
      const [plain, ending] = [file.slice(0, -extname(file).length), extname(file)];
      const from = `../../Resources/Images/${plain}`;
      return createCell(`<img src="${from}${ending}" srcset="${from}@2x${ending} 2x, ${from}@3x${ending} 3x">`, plain);
    }),
  ].join('');
  // Shows the same cells on three grounds. The third entry carries a second CSS declaration, which
  // turns icons and captions white on red. The paths are relative to art/out.
  writeFile(
    'art/out/sheet.html',
    `<meta charset="utf-8"><style>@font-face { font-family: lormofont; src: url(../../public/fonts/lormofont.woff2) }
section { padding: 16px; font: 9px sans-serif } figure { display: inline-block; margin: 6px; text-align: center; vertical-align: top }
i { font: 24px/1 lormofont; display: block } img { max-width: 375px; display: block; margin: auto } figcaption { opacity: .6; margin-top: 4px }
</style>${['#fff', '#ebebeb', '#D42A00;color:#fff'].map((ground) => `<section style="background:${ground}">${all}</section>`).join('')}`,
  );
}

/**
 * Without a name, the steps run in this order. The illustrations must come before the pictures,
 * which render their SVG files, and the sheet shows the results of both.
 */
const steps: Record<string, () => unknown> = {
  glyphs: buildIconFont,
  letters: buildTextFonts,
  // Importing the module is enough, since it writes its files while it loads.
  illustrations: () => import('./pictures/illustrations/draw.ts'),
  pictures: () => Promise.all(pictures.map(renderPicture)),
  app: renderAppIcons,
  sheet: writePreview,
};
/**
 * A step takes precedence over a picture of the same name. Pictures are named without their
 * ending, such as `lormo_loading`. This renders the SVG as it is on disk, so after a change to an
 * illustration's code, run `illustrations` first.
 */
async function make(only?: string) {
  if (!only) for (const step of Object.values(steps)) await step();
  else if (steps[only]) await steps[only]();
  else await Promise.all(pictures.filter(({ file }) => basename(file, extname(file)) === only).map(renderPicture));
}
make(process.argv[2]);
