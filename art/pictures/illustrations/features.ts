/*
 * Draws two sets of small icons. The features are 50 units wide and place scaled-down things from
 * the other illustrations on a sun disc. The signs are 48 units wide and consist of a pale orange
 * area under orange lines, mostly from path strings written here. Both sets hold finished SVG
 * texts under the names of their files, which draw.ts writes.
 */
import { box, C, dot, line, path, placeDrawing, svg } from './shapes.ts';
import {
  badge,
  calendar,
  card,
  coin,
  coinStack,
  envelope,
  gift,
  mark,
  phone,
  planeSign,
  shield,
  words,
} from './things.ts';

/**
 * The disc's radius is half the canvas, so it touches all four edges, and only the corners stay
 * transparent.
 */
const feature = (drawing: string) => svg(50, 50, [dot(25, 25, 25, C.sun), drawing].join('\n'));
/**
 * Things are drawn for much larger scenes, hence scales such as 0.27. The three tail fins of
 * `features_airlines` stand 12.5 apart, at x = 6, 18.5 and 31, just above the white bar.
 */
export const features = {
  features_zelvi_flight: feature(
    [
      placeDrawing(23, 17, 0.27, planeSign(C.red)),
      placeDrawing(27, 34, 0.27, planeSign(C.blue), 0, -1),
      dot(9, 34, 1.8, C.blue),
      dot(41, 17, 1.8, C.red),
    ].join(''),
  ),
  features_fly_free: feature(placeDrawing(25, 35, 0.4, gift())),
  features_lormo_points: feature(placeDrawing(19, 40, 0.56, coinStack(2)) + placeDrawing(27, 22, 0.56, coin())),
  features_online_reissue_refund: feature(
    placeDrawing(24, 22, 0.34, calendar(20)) + placeDrawing(33, 33, 0.44, badge('again', C.blue)),
  ),
  features_free_cancel: feature(
    placeDrawing(25, 24, 0.34, shield()) + line('M18.500 24.500l4.500 5l8.500 -10', C.white, 3.4),
  ),
  features_credit_card: feature(placeDrawing(25, 25, 0.27, card(), -8)),
  features_airlines: feature(
    [
      ...[C.blueSoft, C.orange, C.red].map((color, i) =>
        placeDrawing(
          6 + i * 12.5,
          33,
          1,
          path('M0 0L6 -17Q7 -20 10 -20H13.500L12 0Z', color) + dot(8.8, -12, 2, C.white),
        ),
      ),
      box(6, 34.5, 38, 3, 1.5, C.white),
    ].join(''),
  ),
  features_online_checkin: feature(
    placeDrawing(23, 25, 0.18, phone(box(14, 30, 60, 60, 8, C.red) + words(14, 108, [60, 40], C.grey, 12))) +
      placeDrawing(32, 34, 0.4, badge('yes', C.orange)),
  ),
  features_invite_friends: feature(
    placeDrawing(24, 26, 0.34, envelope()) + placeDrawing(36, 15, 0.36, badge('plus', C.orange)),
  ),
};

/**
 * Takes the area and the lines separately, because SVG would close and fill open strokes such as a
 * tick. The lines usually repeat the outline of the area and add the inner strokes.
 */
const sign = (fill: string, lines: string) =>
  svg(48, 48, [path(fill, C.orangePale), line(lines, C.orange, 2.5)].join('\n'));
const wings = 'M24 6c2 0 3 3 3 6v7l14 9v4l-14 -4v8l5 4v3l-8 -2l-8 2v-3l5 -4v-8l-14 4v-4l14 -9v-7c0 -3 1 -6 3 -6z';
/**
 * The top right corner is cut from (29, 6) to (38, 15). `M29 6v9h9` in the cancel sign joins these
 * two points as the fold, so change both together.
 */
const page = 'M12 6h17l9 9v24a3 3 0 0 1 -3 3H12a3 3 0 0 1 -3 -3V9a3 3 0 0 1 3 -3z';
/**
 * The arcs of radius 4 cut a notch into each side, from y = 20 to 28.
 */
const seatTicket =
  'M8 12h32a3 3 0 0 1 3 3v5a4 4 0 0 0 0 8v5a3 3 0 0 1 -3 3H8a3 3 0 0 1 -3 -3v-5a4 4 0 0 0 0 -8v-5a3 3 0 0 1 3 -3z';
/**
 * A circle around (24, 24) with radius 18. It needs two arcs, since SVG draws nothing for an arc
 * that ends where it starts.
 */
const disc = 'M24 6a18 18 0 1 1 0 36a18 18 0 1 1 0 -36z';
/**
 * The points sign doesn't use `sign`, because its mark is a placed drawing and not a path to be
 * stroked.
 */
export const signs = {
  home_airlines_orange: sign(wings, wings),
  home_exchange_orange: sign(disc, `${disc}M15 20h18M28.500 15l5 5l-5 5M33 29H15M19.500 24l-5 5l5 5`),
  home_free_cancel_orange: sign(
    'M24 5c5 4 10 5 15 5v13c0 10 -7 16 -15 20c-8 -4 -15 -10 -15 -20V10c5 0 10 -1 15 -5z',
    'M24 5c5 4 10 5 15 5v13c0 10 -7 16 -15 20c-8 -4 -15 -10 -15 -20V10c5 0 10 -1 15 -5zM17 24l5 5l10 -11',
  ),
  home_free_ticket_orange: sign(seatTicket, `${seatTicket}M31 12v3M31 20v2M31 27v2M31 33v3M13 21h11M13 28h7`),
  home_friend_inv_orange: sign(
    'M18 8a8 8 0 1 1 0 16a8 8 0 1 1 0 -16zM4 41c0 -8 6 -12 14 -12s14 4 14 12z',
    'M18 8a8 8 0 1 1 0 16a8 8 0 1 1 0 -16zM4 41c0 -8 6 -12 14 -12s14 4 14 12zM38 14v12M32 20h12',
  ),
  home_online_cancel_orange: sign(page, `${page}M29 6v9h9M18 23l11 11M29 23l-11 11`),
  home_online_checkin_orange: sign(
    'M15 4h18a4 4 0 0 1 4 4v32a4 4 0 0 1 -4 4H15a4 4 0 0 1 -4 -4V8a4 4 0 0 1 4 -4z',
    'M15 4h18a4 4 0 0 1 4 4v32a4 4 0 0 1 -4 4H15a4 4 0 0 1 -4 -4V8a4 4 0 0 1 4 -4zM22 9h4M18 25l4.500 4.500l8.500 -9.500',
  ),
  home_lormo_points_orange: svg(
    48,
    48,
    [path(disc, C.orangePale), line(disc, C.orange, 2.5), placeDrawing(13.5, 13.5, 0.21, mark(C.orange))].join('\n'),
  ),
};
