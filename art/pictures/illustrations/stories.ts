/*
 * Composes eight full-screen scenes as complete SVG strings when the module loads. `story`
 * supplies the backdrop that they share, and each scene passes in one string of objects placed in
 * screen coordinates. Later objects cover earlier ones, so a shadow comes before the thing that
 * stands on it, and a seat or a phone before the person using it. Figures and objects from the
 * other modules have their own origins, so their position and scale must be chosen together to
 * make feet and bases meet the ground.
 */
import { friends, people, person } from './people.ts';
import { box, C, dot, line, path, placeDrawing, svg } from './shapes.ts';
import {
  badge,
  calendar,
  card,
  city,
  clock,
  cloud,
  coin,
  coinStack,
  envelope,
  gift,
  paperPlane,
  phone,
  plane,
  planeSign,
  plant,
  shadow,
  shield,
  suitcase,
  ticket,
  words,
} from './things.ts';

/**
 * The height on which things stand. The pale ground behind begins at 572 at the sides and rises to
 * 557 in the middle, so this line lies inside it, and above the button, which starts near 650.
 * Most figures use `floor + 8`, which makes them seem a little nearer than the objects at `floor`.
 */
const floor = 590;

/**
 * A full-screen picture. The button covers the lower fifth, the back arrow the upper left corner; short screens crop 70
 * at top and bottom.
 */
const story = (drawing: string) =>
  svg(
    375,
    812,
    [
      box(0, 0, 375, 812, 0, C.blueMist),
      dot(187, 372, 172, C.sun),
      placeDrawing(0, 574, 1, city('#D6E7FB')),
      path('M0 572Q187 542 375 572V812H0Z', C.bluePale),
      drawing,
    ].join('\n'),
  );

/**
 * The dashes are nearly empty, and the round caps of `line` make them dots 3 wide, one every 9.1
 * units.
 */
const trail = (d: string) => line(d, C.blueLight, 3, 'stroke-dasharray="0.1 9"');
/**
 * A ground shadow centred on `x`. The width comes before `y` here, unlike in `shadow`, so that `y`
 * can default to `floor`. An object placed lower, for example at `floor + 8`, needs the same value
 * passed here, or its shadow stays behind it.
 */
const under = (x: number, width: number, y = floor) => shadow(x, y, width, C.blueLight);

/**
 * One row of the search results, in the coordinates of the phone's screen, which is 88 wide: 7 of
 * margin, 74 of row and 7 again. The plane is 100 wide at scale 0.2, so it covers x 11 to 31, the
 * bars start at 36 and reach 58 at most, and the price box begins at 62. Rows are 34 high, and the
 * caller's steps of 40 leave gaps of 6. A chosen row is red with a white plane and box, and
 * `color` then has no effect.
 */
const offer = (y: number, color: string, chosen = false) =>
  box(7, y, 74, 34, 7, chosen ? C.red : C.blueMist) +
  placeDrawing(21, y + 17, 0.2, planeSign(chosen ? C.white : color)) +
  words(36, y + 9, [22, 14], chosen ? '#FF9D85' : C.grey, 4) +
  box(62, y + 12, 13, 10, 3, chosen ? C.white : color);

/**
 * Some positions are worked out from other drawings. In `story3` the stacks stand at 594 with
 * scale 1.5 and coins 9 high, so six coins reach 594 - 81 = 513, the y of the person on them. His
 * raised foot has its sole 35 above his origin, times 1.16 about 41, which meets the top of the
 * nine-coin stack near 472. Changing a count, a scale or the pose means working these out again.
 * In `story6` the hip, 66 times 1.42 above the floor, rests likewise on the suitcase.
 */
export const stories = {
  /** Many airlines, one search. */
  story1: story(
    [
      placeDrawing(64, 196, 0.36, cloud()),
      trail('M24 384Q22 316 44 282'),
      placeDrawing(292, 190, 0.62, plane(C.orange, C.orangeShade), -14),
      placeDrawing(88, 262, 0.46, plane(C.blueSoft, '#4E9DBB'), -8),
      under(230, 190),
      placeDrawing(
        226,
        416,
        1.74,
        phone(
          words(10, 20, [44, 28], C.grey) +
            offer(46, C.orange) +
            offer(86, C.blueSoft, true) +
            offer(126, C.blue) +
            box(7, 166, 74, 12, 6, C.blueMist),
        ),
      ),
      under(86, 100, floor + 8),
      placeDrawing(
        84,
        floor + 8,
        1.42,
        person(people.emre, {
          near: [
            [16, -112],
            [42, -126],
          ],
        }),
      ),
    ].join(''),
  ),
  /** A flight as a gift. */
  story2: story(
    [
      placeDrawing(300, 236, 0.5, cloud()),
      placeDrawing(232, 232, 1.12, ticket(), -16),
      placeDrawing(110, 330, 0.72, ticket(C.orange), 14),
      ...[
        [70, 250],
        [146, 196],
        [322, 330],
        [330, 440],
        [52, 420],
        [196, 352],
      ].map(([x, y], i) =>
        i % 2 ? dot(x!, y!, 5, C.orange) : box(x! - 5, y! - 5, 10, 10, 3, i % 4 ? C.red : C.blueSoft),
      ),
      under(154, 190),
      placeDrawing(154, floor - 32, 1.86, gift()),
      under(284, 100, floor + 8),
      placeDrawing(
        284,
        floor + 8,
        1.42,
        person(people.maya, {
          near: [
            [-30, -150],
            [-38, -180],
          ],
          far: [
            [24, -150],
            [32, -182],
          ],
          nod: -14,
        }),
        0,
        -1,
      ),
    ].join(''),
  ),
  /** Points that add up to a flight. */
  story3: story(
    [
      placeDrawing(84, 268, 0.5, cloud()),
      placeDrawing(250, 226, 0.86, plane(), -16),
      trail('M66 420Q80 300 150 262'),
      shadow(190, floor + 3, 320, C.blueLight),
      ...[3, 6, 9, 12].map((count, i) => placeDrawing(84 + i * 70, floor + 4, 1.5, coinStack(count))),
      placeDrawing(224, 362, 1, coin(24)),
      placeDrawing(
        152,
        513,
        1.16,
        person(people.can, {
          neck: [7, -137],
          nearLeg: [
            [-1, -44],
            [-3, -7],
          ],
          farLeg: [
            [36, -76],
            [42, -42],
          ],
          near: [
            [-10, -106],
            [-18, -80],
          ],
          far: [
            [30, -114],
            [44, -132],
          ],
        }),
      ),
    ].join(''),
  ),
  /** Converting card points. */
  story4: story(
    [
      placeDrawing(316, 252, 0.46, cloud()),
      placeDrawing(168, 262, 1.5, card(), -10),
      placeDrawing(244, 366, 1, coin(20)),
      placeDrawing(206, 414, 1, coin(24)),
      placeDrawing(266, 440, 1, coin(20)),
      under(268, 150),
      placeDrawing(254, floor + 2, 1.5, coinStack(5)),
      placeDrawing(306, floor + 8, 1.3, coinStack(2)),
      under(104, 100, floor + 8),
      placeDrawing(
        100,
        floor + 8,
        1.42,
        person(people.defne, {
          near: [
            [14, -104],
            [44, -112],
          ],
          far: [
            [32, -112],
            [62, -116],
          ],
          nod: -12,
        }),
      ),
    ].join(''),
  ),
  /** Changing the date online. */
  story5: story(
    [
      placeDrawing(228, 206, 0.5, cloud()),
      under(222, 220),
      box(146, 500, 8, 90, 4, C.blue),
      box(290, 500, 8, 90, 4, C.blue),
      placeDrawing(222, 400, 2.3, calendar(7)),
      placeDrawing(318, 478, 1.1, clock()),
      placeDrawing(122, 240, 0.72, plane(C.orange, C.orangeShade), -10),
      under(84, 100, floor + 8),
      placeDrawing(
        82,
        floor + 8,
        1.42,
        person(people.can, {
          near: [
            [18, -128],
            [44, -146],
          ],
          nod: -6,
        }),
      ),
    ].join(''),
  ),
  /** Free cancellation. */
  story6: story(
    [
      placeDrawing(66, 260, 0.5, cloud()),
      placeDrawing(204, 318, 2.5, shield()),
      placeDrawing(204, 320, 1.05, ticket(C.blue), -10),
      placeDrawing(278, 370, 1.25, badge('yes', C.orange)),
      under(116, 130, floor + 8),
      placeDrawing(110, floor + 8, 1.3, suitcase()),
      placeDrawing(
        114,
        floor + 8,
        1.42,
        person(people.emre, {
          hip: [2, -66],
          neck: [-4, -121],
          nearLeg: [
            [38, -62],
            [44, -7],
          ],
          farLeg: [
            [34, -58],
            [56, -7],
          ],
          near: [
            [6, -90],
            [30, -76],
          ],
          far: [
            [14, -92],
            [36, -74],
          ],
        }),
      ),
      under(276, 110, floor + 6),
      placeDrawing(276, floor + 6, 1.3, plant()),
    ].join(''),
  ),
  /** Checking in on the way. */
  story7: story(
    [
      box(60, 232, 254, 210, 20, C.blueLight),
      path('M60 392H314V422Q314 442 294 442H80Q60 442 60 422Z', C.blueSoft),
      placeDrawing(116, 282, 0.42, cloud()),
      placeDrawing(196, 350, 0.94, plane(), -8),
      box(140, 232, 7, 210, 0, C.sun),
      box(227, 232, 7, 210, 0, C.sun),
      under(92, 80, floor + 8),
      placeDrawing(94, floor + 8, 1.2, suitcase()),
      under(186, 110, floor + 8),
      placeDrawing(256, 412, 0.36, phone(box(14, 30, 60, 60, 6, C.red) + words(14, 110, [60, 40], C.grey, 9))),
      placeDrawing(
        176,
        floor + 8,
        1.42,
        person(people.maya, {
          nearLeg: [
            [-8, -44],
            [-24, -12],
          ],
          farLeg: [
            [16, -46],
            [20, -7],
          ],
          near: [
            [-26, -104],
            [-52, -82],
          ],
          far: [
            [22, -108],
            [48, -120],
          ],
        }),
      ),
      placeDrawing(282, 384, 0.8, badge('yes', C.red)),
    ].join(''),
  ),
  /** Inviting friends. */
  story8: story(
    [
      placeDrawing(214, 196, 0.5, cloud()),
      trail('M50 340C90 250 150 260 176 300C200 330 150 350 150 310C150 270 200 240 236 232'),
      placeDrawing(272, 222, 0.9, paperPlane()),
      placeDrawing(80, 262, 0.76, envelope(), -10),
      under(96, 90, floor + 8),
      under(190, 90, floor + 8),
      under(286, 90, floor + 8),
      ...friends(1.42, [
        [188, floor + 2],
        [96, floor + 8],
        [284, floor + 8],
      ]),
    ].join(''),
  ),
};
