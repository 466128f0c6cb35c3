/*
 * Draws the objects and scenery that the pictures are put together from. The functions return bare
 * SVG markup without an outer `<svg>` element, so a caller moves and scales it with `placeDrawing`
 * and wraps the whole scene once. Origins differ: `card` and `ticket` are centred, while
 * `coinStack`, `suitcase` and `plant` stand on y = 0, which lets a caller pass the ground height
 * directly. `shadow` and `words` take their position as arguments instead. Larger drawings reuse
 * smaller ones, as `ticket` does with `mark`, `planeSign` and `words`.
 */
import { readFileSync } from 'node:fs';
import { box, C, dot, line, oval, path, placeDrawing } from './shapes.ts';

/**
 * Read once, relative to the working directory. Without its outer element the drawing can sit in
 * the group made by `mark`, whose fill reaches only shapes that set none of their own.
 */
const markDrawing = readFileSync('art/mark.svg', 'utf8').replace(/^<svg[^>]*>|<\/svg>\s*$/g, '');

/** The agency's mark, 100 by 100. */
export const mark = (color: string) => `<g fill="${color}">${markDrawing}</g>`;

/** A plane facing right, 200 long. Origin: its centre. */
export const plane = (tail: string = C.red, tailShade: string = C.redShade) =>
  [
    path('M14 -12L-20 -56Q-23 -60 -28 -60H-38L-14 -12Z', C.grey),
    path('M-64 -12L-92 -52Q-95 -56 -100 -56H-112L-100 -8Z', tail),
    path('M-106 -8Q-104 -17 -92 -17H48C80 -17 100 -4 100 5C100 13 84 17 52 17H-16C-58 17 -96 6 -106 -8Z', C.white),
    path('M-106 -8C-96 6 -58 17 -16 17H52C84 17 100 13 100 5C88 9 70 9 50 9H-10C-50 9 -84 4 -106 -8Z', C.shade),
    path('M66 -13.500C78 -10.500 87 -6 92 -2H74Q66 -2 66 -8Z', C.blue),
    ...Array.from({ length: 9 }, (_, i) => box(-60 + i * 13, -7, 6, 7, 3, C.blue)),
    path('M-74 -4L-100 16H-114L-100 -4Z', tailShade),
    box(-6, 19, 34, 15, 7, C.blue),
    path('M30 4L-26 58Q-30 62 -36 62H-50L-22 4Z', C.grey),
    path('M-18 50.300L-26 58Q-30 62 -36 62H-50L-44 50.300Z', tail),
  ].join('');

/** A plane icon for small sizes, 100 wide. */
export const planeSign = (color: string) =>
  path(
    'M50 0C50 6 42 8 34 8H12L-12 40H-24L-12 8H-32L-42 20H-50L-44 0L-50 -20H-42L-32 -8H-12L-24 -40H-12L12 -8H34C42 -8 50 -6 50 0Z',
    color,
  );

/** A paper plane flying to the upper right, 100 wide. */
export const paperPlane = (light: string = C.white, middle: string = C.shade, dark: string = C.grey) =>
  path('M50 -42L-50 -2L-18 10Z', light) +
  path('M50 -42L-18 10L-14 38Z', dark) +
  path('M50 -42L-4 16L-14 38Z', middle) +
  path('M50 -42L-4 16L24 30Z', light);

/** A phone, 100 by 196, centred. `screen`: its content, 88 by 184, from the upper left corner. */
export const phone = (screen: string) =>
  box(-50, -98, 100, 196, 16, C.blue) +
  box(-44, -92, 88, 184, 11, C.white) +
  `<g transform="translate(-44 -92)">${screen}</g>` +
  box(-12, -89, 24, 5, 2.5, C.blue);

/** Placeholder bars for text. */
export const words = (x: number, y: number, widths: readonly number[], color: string = C.shade, height = 5) =>
  widths.map((width, i) => box(x, y + i * (height + 5), width, height, height / 2, color)).join('');

/** A boarding pass, 160 by 76, centred. */
export const ticket = (color: string = C.red) =>
  [
    path(
      'M-72 -38H30a6 6 0 0 0 12 0H72Q80 -38 80 -30V30Q80 38 72 38H42a6 6 0 0 0 -12 0H-72Q-80 38 -80 30V-30Q-80 -38 -72 -38Z',
      C.white,
    ),
    path('M-72 -38H30a6 6 0 0 0 12 0H72Q80 -38 80 -30V-18H-80V-30Q-80 -38 -72 -38Z', color),
    placeDrawing(-71, -34, 0.12, mark(C.white)),
    line('M36 -12V30', C.grey, 2, 'stroke-dasharray="0.1 6"'),
    dot(-62, 2, 5, C.blue),
    dot(12, 2, 5, color),
    line('M-50 2H0', C.grey, 2, 'stroke-dasharray="0.1 6"'),
    dot(-25, 2, 11, C.white),
    placeDrawing(-25, 2, 0.2, planeSign(C.blue)),
    words(-67, 18, [26]),
    words(-6, 18, [24]),
    ...[48, 53, 59, 63, 69].map((x, i) => path(`M${x} -8h${i % 2 ? 2 : 3.5}v36h-${i % 2 ? 2 : 3.5}z`, C.blue)),
  ].join('');

/** A bank card, 128 by 80, centred. */
export const card = () =>
  [
    box(-64, -40, 128, 80, 10, C.blue),
    path('M4 -40H54Q64 -40 64 -30V30Q64 40 54 40H-40Z', '#0F5476'),
    box(-50, -18, 22, 17, 4, C.orange),
    path('M-50 -10.500h22v2h-22zM-40 -18h2v17h-2z', C.orangeShade),
    words(-50, 14, [22], C.white, 6),
    words(-22, 14, [22], C.white, 6),
    ...[0, 1, 2].map((i) =>
      line(`M${34 + i * 6} ${-3 - i * 3}q${4 + i * 2} ${6 + i * 3} 0 ${12 + i * 6}`, C.white, 2.6),
    ),
  ].join('');

/**
 * Drawn at radius 24 and scaled as a whole, so a radius of 20 gives a scale of 0.83 and the mark
 * shrinks along with the discs. The mark is 100 wide, hence 24 after scaling, and the shift by -12
 * centres it. The darker disc sticks out by 2 to the lower right, so the coin reaches slightly
 * further there than `radius`.
 */
export const coin = (radius = 24) =>
  placeDrawing(
    0,
    0,
    radius / 24,
    dot(2, 2, 24, C.orangeShade) +
      dot(0, 0, 24, C.orange) +
      dot(0, 0, 18.5, '#FFAE4D') +
      `<g transform="translate(-12 -12) scale(.24)">${mark(C.white)}</g>`,
  );

/** Origin: the ground below the coins. */
export const coinStack = (count: number) =>
  Array.from({ length: count }, (_, i) => {
    // Even coins sit 1 to the left and odd ones 2 to the right, so the pile looks stacked by hand.
    // `y` is the top of a coin: the first spans -9 to 0 and the fifth has its top at -45, so a
    // stack is 9 times `count` high.
    const [x, y] = [i % 2 ? 2 : -1, -9 - i * 9];
    return (
      box(x - 22, y, 44, 9, 4, C.orangeShade) +
      box(x - 22, y, 44, 6, 3, C.orange) +
      box(x - 16, y + 1.5, 12, 2.5, 1.2, C.orangePale)
    );
  }).join('');

/** A calendar, 96 by 96. `day`: the selected day, from 0 to 14. */
export const calendar = (day: number) =>
  [
    box(-48, -42, 96, 88, 12, C.white),
    path('M-36 -42H36Q48 -42 48 -30V-18H-48V-30Q-48 -42 -36 -42Z', C.red),
    ...[-24, 24].map((x) => box(x - 3, -50, 6, 16, 3, C.blue)),
    ...Array.from({ length: 15 }, (_, i) => {
      // Five columns and three rows, 17 apart. Day 7 falls in column 2 of row 1, at (0, 13), the
      // middle of the grid.
      const [x, y] = [-34 + (i % 5) * 17, -4 + Math.floor(i / 5) * 17];
      // The selected day gets a larger dot with a tick. A number outside 0 to 14 matches no dot,
      // so nothing is selected.
      return i === day
        ? dot(x, y, 9, C.red) + line(`M${x - 3.5} ${y}l2.500 3l5 -5.500`, C.white, 2.2)
        : dot(x, y, 4, C.bluePale);
    }),
  ].join('');

/**
 * The handle comes first and runs down to -66, so the body, whose top is at -70, hides its ends.
 * The wheels reach just past y = 0, the ground.
 */
export const suitcase = () =>
  [
    line('M-12 -66V-92H12V-66', C.blue, 4.5),
    box(-28, -70, 56, 64, 9, C.orange),
    path('M12 -70H19Q28 -70 28 -61V-15Q28 -6 19 -6H12Z', C.orangeShade),
    ...[-14, 0].map((x) => box(x - 1.5, -60, 3, 44, 1.5, C.orangeShade)),
    dot(-17, -4, 4.5, C.blue),
    dot(17, -4, 4.5, C.blue),
  ].join('');

/**
 * Four arcs from left to right; closing the path draws the flat base at y = 16.
 */
export const cloud = (color: string = C.white) =>
  path('M-42 16a15 15 0 0 1 -2 -30a24 24 0 0 1 44 -10a19 19 0 0 1 33 13a13.500 13.500 0 0 1 7 27z', color);

/**
 * The darker half repeats the right side of the full outline, so a change to one path must be made
 * in the other as well.
 */
export const shield = () =>
  path('M0 -46C14 -36 26 -32 40 -32V2C40 28 22 42 0 52C-22 42 -40 28 -40 2V-32C-26 -32 -14 -36 0 -46Z', C.red) +
  path('M0 -46C14 -36 26 -32 40 -32V2C40 28 22 42 0 52Z', C.redShade);

/** A round badge with a symbol, radius 20. */
export const badge = (sign: 'yes' | 'no' | 'again' | 'plus', color: string) =>
  dot(0, 0, 23, C.white) +
  dot(0, 0, 20, color) +
  {
    yes: line('M-8.500 .5L-2.500 7L9 -6.500', C.white, 4.5),
    no: line('M-7 -7L7 7M7 -7L-7 7', C.white, 4.5),
    plus: line('M-8.500 0H8.500M0 -8.500V8.500', C.white, 4.5),
    again: `${line('M-9 -3A9.500 9.500 0 0 1 8 -5M9 3A9.500 9.500 0 0 1 -8 5', C.white, 3.4)}${path('M12 -11V-1L3 -4ZM-12 11V1L-3 4Z', C.white)}`,
  }[sign];

/**
 * The red flap is painted last so that its tip lies over the lower fold.
 */
export const envelope = () =>
  [
    box(-44, -30, 88, 60, 8, C.white),
    path('M-44 22L-8 -4H8L44 22Q44 30 36 30H-36Q-44 30 -44 22Z', C.shade),
    path('M-43 -26Q-41 -30 -36 -30H36Q41 -30 43 -26L6 5Q0 9 -6 5Z', C.red),
  ].join('');

/**
 * The origin is inside the box, not at its base, which lies 18 below. At scale 1.86 that is about
 * 33, so a caller has to lift the gift by that much to stand it on the ground.
 */
export const gift = () =>
  [
    box(-30, -34, 60, 52, 5, C.red),
    path('M8 -34H25Q30 -34 30 -29V13Q30 18 25 18H8Z', C.redShade),
    box(-36, -44, 72, 18, 5, C.red),
    box(-7, -44, 14, 62, 0, C.orange),
    line('M0 -46C-26 -46 -26 -70 -12 -66C-4 -64 0 -54 0 -46C0 -54 4 -64 12 -66C26 -70 26 -46 0 -46Z', C.orange, 6),
  ].join('');

/**
 * The handle is painted first, and the red disc covers its inner end. The white disc on top leaves
 * a rim 8 wide.
 */
export const magnifier = () =>
  line('M22 22L42 42', C.blue, 11) +
  dot(0, 0, 31, C.red) +
  dot(0, 0, 23, C.white) +
  line('M-13 -3A13.500 13.500 0 0 1 -2 -13.500', C.bluePale, 4.5);

/**
 * The clapper comes first, so the body hides its upper part and only the piece from 24 to 34
 * shows. The shaded side follows the body's right edge and has to change with it.
 */
export const bell = () =>
  [
    dot(0, 26, 8, C.orangeShade),
    path(
      'M0 -36C18 -36 26 -22 26 -6C26 10 30 14 34 18Q36 24 30 24H-30Q-36 24 -34 18C-30 14 -26 10 -26 -6C-26 -22 -18 -36 0 -36Z',
      C.orange,
    ),
    path('M6 -35C20 -33 26 -20 26 -6C26 10 30 14 34 18Q36 24 30 24H14C18 0 18 -20 6 -35Z', C.orangeShade),
    dot(0, -36, 5, C.orange),
  ].join('');

/**
 * Discs of 35, 32 and 25 leave a white edge of 3 and a blue ring of 7. Both hands are a single
 * line that bends at the centre.
 */
export const clock = () =>
  dot(0, 0, 35, C.white) + dot(0, 0, 32, C.blue) + dot(0, 0, 25, C.white) + line('M0 -14V0L10 7', C.blue, 4.5);

/** A speech bubble pointing left. */
export const bubble = () =>
  path('M-34 -25H34Q44 -25 44 -15V15Q44 25 34 25H-34Q-44 25 -44 15V10L-57 3L-44 -4V-15Q-44 -25 -34 -25Z', C.white);

/**
 * The leaves all meet at (0, -10), below the pot's rim at -20. The pot is painted last and covers
 * that point.
 */
export const plant = () =>
  [
    path('M0 -10C-4 -40 -22 -50 -30 -52C-30 -34 -18 -18 0 -10Z', C.blueSoft),
    path('M0 -10C4 -46 20 -60 30 -64C32 -42 20 -20 0 -10Z', C.blueSoft),
    path('M0 -10C-10 -50 -4 -70 0 -80C8 -66 10 -40 0 -10Z', '#4E9DBB'),
    path('M-14 -20H14L10 0H-10Z', C.orange),
  ].join('');

/**
 * `width` is the full width, while an ellipse takes radii. The height grows slowly with it: a
 * width of 110 gives a vertical radius of 110 / 22 + 1.5 = 6.5, and the 1.5 keeps narrow shadows
 * from becoming a hairline.
 */
export const shadow = (x: number, y: number, width: number, color: string) =>
  oval(x, y, width / 2, width / 22 + 1.5, color);

/** A skyline, 375 wide, standing on y = 0. */
export const city = (color: string) =>
  path(
    'M0 0V-34H22V-58H44V-40H58V-22H70V-74L73 -92L76 -74V-30A24 24 0 0 1 97 -53L99 -62L101 -53A24 24 0 0 1 122 -30V-74L125 -92L128 -74V-24H146V-48H170V-18H196V-36H214V-66H236V-30H250V-52H262V-84Q262 -88 266 -88L274 -104L282 -88Q286 -88 286 -84V-52H296V-26H318V-58H340V-38H358V-50H375V0Z',
    color,
  );
