/*
 * Builds the backgrounds, the splash picture and the points pictures as complete SVG strings,
 * once, when the module loads. `header`, `invitation` and `wide` each fix a size and a backdrop
 * and take only what differs: a clip outline, lettering or a finished drawing. `grounds` and
 * `points` collect the results by name. SVG paints in document order, so the order inside each
 * array decides what covers what, from the backdrop to the objects in front.
 */
import { readFileSync } from 'node:fs';
import { lettering } from './lettering.ts';
import { friends, people, person } from './people.ts';
import { box, C, dot, line, path, placeDrawing, svg } from './shapes.ts';
import { badge, card, city, cloud, coin, coinStack, paperPlane, plane, shadow } from './things.ts';

/**
 * Strips the outer `<svg>` element so that the shapes can be nested in another picture. The
 * opening tag matches only at the very start of the file, so nothing may stand before it there.
 * The path is relative to the working directory.
 */
const wordmark = readFileSync('art/pictures/brand/home_lormo_logo.svg', 'utf8').replace(/^<svg[^>]*>|<\/svg>\s*$/g, '');

/** A piece of the mark, for patterns. */
const arc = (x: number, y: number, scale: number, color: string, turn = 0) =>
  placeDrawing(
    x,
    y,
    scale,
    path('M-42 -30A12 12 0 0 1 -18 -30V-2A20 20 0 0 0 2 18H30A12 12 0 0 1 30 42H2A44 44 0 0 1 -42 -2Z', color),
    turn,
  );

/**
 * Dashes of 0.1 are almost nothing, but the round caps of `line` turn each into a dot 2.5 wide,
 * one every 8.1 units.
 */
const trail = (d: string, color: string) => line(d, color, 2.5, 'stroke-dasharray="0.1 8"');

/**
 * `below` is path data that clips the whole picture. In the curved version the curve peaks halfway
 * between 192 and 248, at 220, which is just the picture's height. The box starts at 199, one unit
 * above the skyline's base at 200, so that no seam shows.
 */
const header = (below: string) =>
  svg(
    375,
    220,
    [
      `<clipPath id="below"><path d="${below}"/></clipPath><g clip-path="url(#below)">`,
      box(0, 0, 375, 220, 0, C.red),
      dot(306, 70, 92, '#FF4A1F'),
      arc(64, 64, 1.3, '#FF4A1F'),
      placeDrawing(0, 200, 1, city('#F02C00')),
      box(0, 199, 375, 21, 0, '#F02C00'),
      '</g>',
    ].join('\n'),
  );

/**
 * `words` is path data, not text. The ground rises to 164 in the middle and is painted after the
 * skyline standing at 172, so it hides the feet of the buildings. The three spots follow the order
 * `friends` expects: middle, left, right.
 */
const invitation = (words: string) =>
  svg(
    375,
    203,
    [
      box(0, 0, 375, 203, 0, C.blueMist),
      dot(268, 104, 88, C.sun),
      placeDrawing(0, 172, 1, city('#D6E7FB')),
      path('M0 172Q187 156 375 172V203H0Z', C.bluePale),
      placeDrawing(340, 40, 0.36, cloud()),
      placeDrawing(156, 46, 0.42, paperPlane(C.red, '#FF6A45', C.redShade)),
      ...[208, 266, 324].map((x) => shadow(x, 184, 56, C.blueLight)),
      ...friends(0.82, [
        [266, 181],
        [212, 184],
        [322, 184],
      ]),
      placeDrawing(24, 84, 0.9, path(words, C.blue)),
    ].join('\n'),
  );

/**
 * The wordmark on the splash is shifted left by 67 of its own units times its scale, 187 - 100.5 =
 * 86.5, so a new scale must change both places where 1.5 stands.
 */
export const grounds = {
  home_header: header('M0 0H375V220H0Z'),
  home_header_curved: header('M0 0H375V192Q187 248 0 192Z'),
  /** White text covers the middle. */
  login_background_image_large: svg(
    375,
    280,
    [
      box(0, 0, 375, 280, 0, C.blue),
      dot(188, 150, 150, '#0C4A69'),
      dot(188, 150, 104, '#115474'),
      ...[
        [30, 40],
        [76, 92],
        [118, 26],
        [214, 34],
        [344, 118],
        [26, 150],
        [262, 74],
        [352, 30],
      ].map(([x, y], i) => dot(x!, y!, i % 3 ? 1.4 : 2.2, C.blueSoft)),
      placeDrawing(322, 94, 0.4, plane(), -16),
      placeDrawing(0, 262, 1, city('#0A3349')),
      box(0, 261, 375, 19, 0, '#0A3349'),
    ].join('\n'),
  ),
  splash: svg(
    375,
    812,
    [
      box(0, 0, 375, 812, 0, C.red),
      dot(187, 372, 172, '#FF4A1F'),
      placeDrawing(0, 700, 1, city('#F02C00')),
      path('M0 699H375V812H0Z', '#F02C00'),
      trail('M-6 330Q90 216 236 206', '#FFB49F'),
      placeDrawing(290, 196, 0.66, plane(C.orange, C.orangeShade), -10),
      placeDrawing(187 - 67 * 1.5, 372 - 22, 1.5, wordmark),
    ].join('\n'),
  ),
  invitation_bg_tr: invitation(lettering.tr),
  invitation_bg_en: invitation(lettering.en),
  lormo_shapes: svg(
    375,
    200,
    [
      arc(52, 60, 1, C.redPale),
      dot(122, 34, 20, C.orangePale),
      dot(182, 118, 34, C.redPale),
      arc(272, 70, 0.8, C.bluePale, 180),
      dot(338, 150, 24, C.orangePale),
      arc(96, 154, 0.56, C.bluePale, 90),
      dot(232, 172, 10, C.bluePale),
      dot(334, 36, 12, C.redPale),
      dot(22, 136, 9, C.orangePale),
    ].join('\n'),
  ),
};

/**
 * The skyline is 375 wide, and 0.92 brings it to the panel's 345. `drawing` goes inside the
 * clipped group, so whatever passes the rounded corners is cut off.
 */
const wide = (drawing: string) =>
  svg(
    345,
    200,
    [
      '<clipPath id="panel"><rect width="345" height="200" rx="20"/></clipPath><g clip-path="url(#panel)">',
      box(0, 0, 345, 200, 0, C.blueMist),
      dot(172, 104, 86, C.sun),
      placeDrawing(0, 170, 0.92, city('#D6E7FB')),
      path('M0 170Q172 154 345 170V200H0Z', C.bluePale),
      drawing,
      '</g>',
    ].join('\n'),
  );
/**
 * Heights depend on the stacks: six coins at scale 1.2 rise 64.8 above 184, to about 119, and the
 * badge over them ends near 111. A taller stack needs its badge or coin moved up. In the confetti,
 * odd entries are dots and even ones squares, alternately red and blue.
 */
export const points = {
  convert_credit_card_bg: svg(
    375,
    200,
    [
      box(0, 0, 375, 200, 0, C.blueMist),
      dot(330, 40, 110, C.sun),
      placeDrawing(276, 88, 1.1, card(), -12),
      placeDrawing(206, 146, 1, coin(20)),
      placeDrawing(244, 162, 1, coin(14)),
    ].join('\n'),
  ),
  'credit-card-points-converting': wide(
    [
      shadow(262, 184, 140, C.blueLight),
      placeDrawing(104, 92, 1.04, card(), -8),
      trail('M160 132C186 158 212 150 226 116', C.orange),
      placeDrawing(176, 60, 1, badge('again', C.red)),
      placeDrawing(246, 184, 1.2, coinStack(5)),
      placeDrawing(292, 186, 1, coinStack(2)),
      placeDrawing(246, 100, 1, coin(24)),
    ].join(''),
  ),
  'convert-completed': wide(
    [
      shadow(110, 184, 100, C.blueLight),
      shadow(230, 184, 130, C.blueLight),
      placeDrawing(
        108,
        184,
        0.88,
        person(people.maya, {
          near: [
            [-22, -150],
            [-30, -180],
          ],
          far: [
            [24, -146],
            [34, -176],
          ],
          nod: -10,
        }),
      ),
      placeDrawing(206, 184, 1.2, coinStack(3)),
      placeDrawing(258, 184, 1.2, coinStack(6)),
      placeDrawing(206, 124, 1, coin(24)),
      placeDrawing(258, 86, 1.1, badge('yes', C.red)),
      ...[
        [60, 40],
        [166, 24],
        [178, 66],
        [300, 50],
        [318, 104],
        [46, 96],
        [220, 40],
      ].map(([x, y], i) =>
        i % 2 ? dot(x!, y!, 3.4, C.orange) : box(x! - 3, y! - 3, 6.5, 6.5, 1.8, i % 4 ? C.blueSoft : C.red),
      ),
    ].join(''),
  ),
};
