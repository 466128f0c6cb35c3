/*
 * Describes looping animations as SVG templates with expressions in braces, which depend on the
 * time t. `film` notes the number of frames and their duration in attributes of the SVG.
 * `createFrames` in art/make.ts reads the count and evaluates the expressions once per frame,
 * before the frames are joined to a GIF.
 */
import { box, C, dot, path, placeDrawing, svg } from './shapes.ts';
import { cloud, plane } from './things.ts';

/** A looping animation. At t = 1, everything must look as at t = 0. */
const film = (width: number, height: number, frames: number, ms: number, drawing: string[]) =>
  svg(width, height, drawing.join('\n'), ` data-frames="${frames}" data-ms="${ms}"`);

/**
 * `x` and `y` are JavaScript expressions, not numbers: they stay in braces until a frame is drawn,
 * so even a fixed position is passed as a string.
 */
const moved = (x: string, y: string, drawing: string) => `<g transform="translate({${x}} {${y}})">${drawing}</g>`;

/** Skeleton bars with a shimmer that runs down the list. Few colours keep the file small. */
const waiting = (phase: number, drawing: (color: string) => string) => {
  // The rounded sine yields whole steps from 0 to 6, so a bar takes at most seven colours: red
  // runs from 220 to 238. 6.2832 is a full turn, which closes the loop. With `phase` 0.12 per row,
  // each row lags the one above by 0.12 of the loop.
  const tone = (dark: number, step: number) => `{${dark}+${step}*Math.round(3+3*Math.sin(6.2832*(t-${phase})))}`;
  return drawing(`rgb(${tone(220, 3)},${tone(228, 2.5)},${tone(236, 2)})`);
};

/** Houses, repeated every 150 units. */
const houses = 'v-14h18v-12h20v20h14v-22l8 -12l8 12v14h18v-12h20v16h22v-16h22v26';

/**
 * The loops close by matching distances. One row of houses is 150 wide and moves by 150, so the
 * next row ends where the first began; three rows still reach x = 300 at the end, beyond the
 * picture's 280. The clouds jump from x = 14 back to 266, both outside the round clip, which spans
 * 46 to 234.
 */
export const animations = {
  /** Shown on a background of the same colour, #CCE2FB. */
  lormo_loading: film(280, 280, 36, 50, [
    box(0, 0, 280, 280, 0, C.bluePale),
    '<clipPath id="sky"><path d="M74 208A94 94 0 1 1 206 208Z"/></clipPath><g clip-path="url(#sky)">',
    dot(140, 141, 96, C.blueMist),
    dot(184, 104, 28, C.sun),
    moved('-150*t', '0', path(`M0 209${houses.repeat(3)}V209Z`, C.bluePale)),
    ...[
      [84, 0.42, 0.1],
      [158, 0.5, 0.6],
    ].map(([y, scale, start]) => moved(`266-((t+${start})%1)*252`, `${y}`, placeDrawing(0, 0, scale!, cloud()))),
    '</g>',
    placeDrawing(140, 138, 0.82, plane(), -5),
  ]),
  list_loader: film(
    375,
    560,
    24,
    60,
    [0, 1, 2, 3].map((row) =>
      placeDrawing(
        12,
        10 + row * 138,
        1,
        box(0, 0, 351, 128, 10, C.white) +
          waiting(row * 0.12, (color) =>
            [
              [16, 16, 32, 32, 16],
              [58, 20, 96, 9, 4.5],
              [58, 36, 60, 8, 4],
              [276, 18, 59, 26, 8],
              [16, 72, 50, 14, 5],
              [16, 96, 34, 8, 4],
              [285, 72, 50, 14, 5],
              [301, 96, 34, 8, 4],
              [90, 77, 171, 4, 2],
            ]
              .map(([x, y, width, height, radius]) => box(x!, y!, width!, height!, radius!, color))
              .join(''),
          ),
      ),
    ),
  ),
  image_loading: film(96, 72, 24, 70, [
    '<clipPath id="frame"><rect width="96" height="72" rx="10"/></clipPath><g clip-path="url(#frame)">',
    box(0, 0, 96, 72, 0, C.blueMist),
    moved('0', '-8*Math.sin(t*6.2832)', dot(66, 32, 10, C.sun)),
    path('M-8 74L26 34Q32 28 38 34L72 74Z', '#D6E7FB'),
    path('M34 74L60 48Q66 43 72 48L104 78Z', C.bluePale),
    '</g>',
  ]),
};
