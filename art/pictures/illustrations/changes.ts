/*
 * Composes the scenes for offers and for the stories about refunds and reissues from shared people
 * and things. Offers stand on a sun disc, while stories are slides with a common panel, skyline
 * and ground. Each scene is a string of SVG parts, and later parts cover earlier ones, so the
 * order in the lists is the order of depth. Helpers such as `paper`, `agent` and `told` hold what
 * several scenes share. The finished SVG texts are written to files by draw.ts.
 */
import { people, person } from './people.ts';
import { box, C, dot, line, path, placeDrawing, svg } from './shapes.ts';
import {
  badge,
  bell,
  bubble,
  calendar,
  card,
  city,
  cloud,
  coin,
  coinStack,
  magnifier,
  mark,
  paperPlane,
  phone,
  planeSign,
  shadow,
  suitcase,
  ticket,
  words,
} from './things.ts';

/**
 * Dashes of 0.1 units with gaps of 7 make a dotted line instead of a solid one.
 */
const trail = (d: string) => line(d, C.blueLight, 2.5, 'stroke-dasharray="0.1 7"');
/**
 * Shape and colour follow from the position in the list: even entries are squares, odd ones dots.
 * Entry 0 is a soft blue square, 1 an orange dot, 2 a red square and 3 a red dot. Inserting a spot
 * therefore changes the look of those after it.
 */
const confetti = (spots: readonly (readonly [number, number])[]) =>
  spots
    .map(([x, y], i) =>
      i % 2
        ? dot(x, y, 3, [C.orange, C.red][i % 3 ? 0 : 1]!)
        : box(x - 3, y - 3, 6, 6, 1.8, i % 4 ? C.red : C.blueSoft),
    )
    .join('');

/** A small scene for light backgrounds. */
const spot = (width: number, height: number, radius: number, drawing: string) =>
  svg(width, height, [dot(width / 2, height / 2, radius, C.sun), drawing].join('\n'));

/**
 * The sheet is centred on its origin, and `drawing` uses the same coordinates. The blue header
 * reaches from y = -50 to -28, so a sign at -39 sits in its middle and text has to start below
 * -28.
 */
const paper = (x: number, y: number, drawing: string) =>
  placeDrawing(
    x,
    y,
    1,
    box(-38, -50, 76, 100, 9, C.white) +
      path('M-29 -50H29Q38 -50 38 -41V-28H-38V-41Q-38 -50 -29 -50Z', C.blue) +
      drawing,
  );
/**
 * The approved and the rejected offer show the same sheet, and only the badge and the surroundings
 * differ. The confetti comes first so that the sheet covers it.
 */
export const offers = {
  offer_sent: spot(
    200,
    150,
    74,
    [
      placeDrawing(40, 40, 0.36, cloud(C.bluePale)),
      placeDrawing(166, 112, 0.3, cloud(C.bluePale)),
      trail('M22 128C56 140 84 122 84 98C84 78 60 80 64 98C68 114 92 112 104 92'),
      placeDrawing(118, 66, 1.06, paperPlane(C.red, '#FF6A45', C.redShade)),
    ].join(''),
  ),
  offer_approved: spot(
    200,
    150,
    74,
    [
      confetti([
        [30, 40],
        [44, 96],
        [52, 22],
        [148, 18],
        [172, 46],
        [162, 84],
        [24, 70],
        [176, 108],
      ]),

      paper(96, 72, placeDrawing(0, -39, 0.24, planeSign(C.white)) + words(-26, -14, [52, 38, 46], C.shade, 6)),
      placeDrawing(132, 108, 1.1, badge('yes', C.red)),
    ].join(''),
  ),
  offer_rejected: spot(
    200,
    150,
    74,
    [
      placeDrawing(36, 52, 0.34, cloud(C.bluePale)),
      placeDrawing(168, 40, 0.28, cloud(C.bluePale)),

      paper(96, 72, placeDrawing(0, -39, 0.24, planeSign(C.white)) + words(-26, -14, [52, 38, 46], C.shade, 6)),
      placeDrawing(132, 108, 1.1, badge('no', C.blueSoft)),
    ].join(''),
  ),
};

/** A slide that explains refunds or changes. */
const slide = (drawing: string) =>
  svg(
    280,
    200,
    [
      '<clipPath id="panel"><rect width="280" height="200" rx="20"/></clipPath><g clip-path="url(#panel)">',
      box(0, 0, 280, 200, 0, C.blueMist),
      dot(140, 104, 84, C.sun),
      placeDrawing(0, 168, 0.75, city('#D6E7FB')),
      path('M0 168Q140 154 280 168V200H0Z', C.bluePale),
      drawing,
      '</g>',
    ].join('\n'),
  );
/**
 * The y on which figures and things stand. The ground begins at 168 at the edges and rises to 161
 * in the middle, so feet are well inside it.
 */
const floor = 184;
/**
 * Put it before the thing that casts the shadow, or it would be drawn over its feet.
 */
const under = (x: number, width: number) => shadow(x, floor, width, C.blueLight);

/** A hand whose finger taps the origin. */
const finger = ({ skin, skinShade, top }: (typeof people)['emre' | 'defne'], x: number, y: number) =>
  placeDrawing(
    x,
    y,
    1,
    path('M-6 0a6 6 0 0 1 12 0V19q13 -1 18 4q4 5 3 14q-1 9 -7 17H0Q-10 42 -19 33q-4 -5 0 -8q5 -3 13 4z', skin) +
      line('M9 21v8M17 23v7', skinShade, 1.6) +
      path('M-4 52H24L32 96H-2Z', top),
    -16,
  );

/**
 * The person's origin is at the feet, so heights are negative. The strokes around y = -150 belong
 * to the same group and move along with the figure, but they must follow `person` to be visible on
 * top of it. In the stories, `counter` has to come after the agent to hide the lower body.
 */
const agent = (x: number) =>
  placeDrawing(
    x,
    floor - 2,
    1,
    person(people.maya, {
      near: [
        [2, -102],
        [30, -92],
      ],
      far: [
        [24, -106],
        [44, -92],
      ],
    }) +
      line('M-4 -152a15 16 0 0 1 5 -20', C.blue, 3) +
      dot(-3, -150, 5, C.blue) +
      line('M-2 -146q4 9 13 8', C.blue, 2),
  );
/**
 * Has fixed slide coordinates, made for an agent at x = 86. The front ends at y = 186, just below
 * the floor line, and the shaded strip ends at x = 190 like the front itself.
 */
const counter =
  box(40, 124, 150, 62, 5, C.white) +
  path('M150 124h35q5 0 5 5v52q0 5 -5 5h-35z', C.shade) +
  box(32, 118, 166, 9, 4.5, C.orange) +
  placeDrawing(80, 138, 0.34, mark(C.red)) +
  path('M112 118l7 -32q1 -4 5 -4h42q5 0 4 4l-7 32z', C.blue) +
  dot(142, 100, 4, C.white);

/**
 * The third slide of both stories, differing only in the person. The phone comes before the
 * person, so the hands cover it. Its place depends on the arms: the last `near` point (30, -100),
 * scaled by 0.96 and moved to (84, 184), lands at about (113, 88), close to the phone at (118,
 * 76). Move them together.
 */
const told = (look: (typeof people)['emre' | 'defne']) =>
  [
    under(86, 80),
    placeDrawing(118, 76, 0.27, phone('')),
    placeDrawing(
      84,
      floor,
      0.96,
      person(look, {
        near: [
          [4, -102],
          [30, -100],
        ],
        far: [
          [20, -108],
          [36, -106],
        ],
        nod: 8,
      }),
    ),
    placeDrawing(196, 70, 1.3, bubble()),
    placeDrawing(196, 68, 0.62, bell()),
    dot(216, 48, 7.5, C.red),
  ].join('');

/**
 * The keys become file names. In both first slides, the fingertip at (158, 146) is aimed at the
 * red button on the phone, so a change to the phone's place, scale or button needs a new position
 * for the finger. In the fourth refund slide, the single coin of size 23 is placed 23 above the
 * floor, so that it stands on it.
 */
export const changes = {
  refund_story_1: slide(
    [
      under(136, 120),
      placeDrawing(
        136,
        100,
        0.86,
        phone(
          box(3, 26, 82, 56, 8, C.blueMist) +
            placeDrawing(44, 54, 0.46, ticket(C.blue)) +
            words(12, 94, [64, 46], C.bluePale, 6) +
            box(10, 128, 68, 28, 8, C.red) +
            line('M38 136l12 12m0 -12l-12 12', C.white, 4),
        ),
      ),
      finger(people.defne, 158, 146),
    ].join(''),
  ),
  refund_story_2: slide(
    [
      agent(86),
      counter,
      placeDrawing(
        222,
        72,
        1,
        box(-26, -36, 52, 72, 7, C.white) + words(-17, -24, [34, 24, 34, 20, 28], C.bluePale, 5),
      ),
      placeDrawing(230, 84, 0.64, magnifier()),
      placeDrawing(40, 44, 0.34, cloud()),
    ].join(''),
  ),
  refund_story_3: slide(told(people.defne)),
  refund_story_4: slide(
    [
      placeDrawing(36, 50, 0.36, cloud()),
      under(140, 190),
      placeDrawing(134, 76, 1.02, card(), -8),
      placeDrawing(84, floor, 1.1, coinStack(3)),
      placeDrawing(196, floor, 1.1, coinStack(5)),
      placeDrawing(140, floor - 23, 1, coin(23)),
      placeDrawing(194, 42, 1, badge('yes', C.red)),
    ].join(''),
  ),
  reissue_story_1: slide(
    [
      under(136, 120),
      placeDrawing(
        136,
        100,
        0.86,
        phone(
          box(3, 26, 82, 86, 8, C.blueMist) +
            placeDrawing(44, 70, 0.7, calendar(7)) +
            box(10, 128, 68, 28, 8, C.red) +
            words(26, 139, [36], C.white, 6),
        ),
      ),
      finger(people.emre, 158, 146),
    ].join(''),
  ),
  reissue_story_2: slide(
    [
      placeDrawing(40, 44, 0.34, cloud()),
      agent(86),
      counter,
      placeDrawing(218, 62, 1.06, bubble()),
      placeDrawing(218, 61, 0.56, planeSign(C.red)),
    ].join(''),
  ),
  reissue_story_3: slide(told(people.emre)),
  reissue_story_4: slide(
    [
      placeDrawing(36, 44, 0.34, cloud()),
      under(84, 110),
      placeDrawing(50, floor, 0.78, suitcase()),
      placeDrawing(
        92,
        floor,
        0.96,
        person(people.emre, {
          near: [
            [-18, -110],
            [-40, -84],
          ],
          far: [
            [24, -126],
            [46, -128],
          ],
        }),
      ),
      placeDrawing(196, 70, 0.86, ticket(), -8),
      placeDrawing(236, 100, 0.9, badge('yes', C.orange)),
    ].join(''),
  ),
};
