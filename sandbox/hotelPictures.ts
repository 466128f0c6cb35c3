/*
 * Turns a picture kind and a seed into a 600 by 400 SVG scene and serves such scenes under
 * /images/hotels/. A seeded generator first picks a palette and a wall colour, which travel with
 * the generator itself as a Paint to the scene chosen by kind. Scenes join markup strings from
 * small shape helpers, some of which draw further numbers from the same generator. The order of
 * these draws therefore decides the picture: one more draw early on changes what follows for
 * existing seeds. SVG paints later markup over earlier markup, so scenes are built from back to
 * front.
 */
import { Call, publicRoute, type RouteHandlers } from './api';
import { createPictureRoute } from './pictures';
import { seededRandom } from './seededRandom';

/** Colours of the sky, the horizon, the sea or walls, and accents. */
const palettes = [
  ['#bfe3f5', '#eaf6fb', '#2f93b8', '#e2725b'],
  ['#f9d6a5', '#fdeedd', '#3f7f93', '#b5533c'],
  ['#c9d8f2', '#f3eefb', '#4b74a8', '#d08a3e'],
  ['#a8dcd9', '#eefaf4', '#1f8a8a', '#c95f6b'],
] as const;
/**
 * Picked by a random index, so a changed number of colours gives existing seeds other walls.
 */
const walls = ['#f4ece0', '#e9efe9', '#f3e6df', '#e6ebf3', '#efe9dc'] as const;

/**
 * Has to stay below 1, because the palette and wall indexes are rounded down from it times the
 * list length.
 */
type Random = () => number;
/**
 * What a scene needs to draw itself. The colours are fixed for one picture, while random moves on
 * with each call.
 */
interface Paint {
  readonly random: Random;
  readonly sky: string;
  readonly horizon: string;
  /**
   * Fills the sea as well as the window panes of a house, so it has to stand out against both sky
   * and wall.
   */
  readonly deep: string;
  readonly accent: string;
  readonly wall: string;
}
/**
 * The attributes go into the tag as they are, so they must be complete markup with their own
 * quotes.
 */
const rect = (x: number, y: number, width: number, height: number, fill: string, attributes = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}" ${attributes}/>`;
/**
 * Passes positions from 0 to count - 1 and joins the results without a separator, ready to be put
 * into a template.
 */
const repeatShape = (count: number, draw: (at: number) => string) =>
  Array.from({ length: count }, (_, at) => draw(at)).join('');
/**
 * Both ends can occur, but each gets half the share of a number in between. From 3 to 5, a draw
 * below 0.25 gives 3, one from 0.75 gives 5 and the rest give 4.
 */
const randomInt = (random: Random, from: number, to: number) => Math.round(from + random() * (to - from));

/**
 * Sky, sun and hills for the outdoor scenes. The fill url(#s) refers to the gradient that hotel
 * defines, so this markup works only inside that SVG. It takes three draws before a house or palm
 * takes its own.
 */
const outside = ({ random, horizon }: Paint) =>
  `<rect width="600" height="400" fill="url(#s)"/><circle cx="${randomInt(random, 80, 520)}" cy="${randomInt(random, 50, 100)}" r="30" fill="#fff" opacity=".75"/><path d="M0 250q90-${randomInt(random, 40, 90)} 200-30t220-20 180 10v190H0z" fill="${horizon}" opacity=".8"/>`;
/**
 * The foot of the trunk is the origin, so scaling leaves it at x and y. The crown sits 80 units
 * higher, which is 104 pixels at size 1.3.
 */
const palm = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})"><path d="M-3 0q6-40 0-80h6q8 40 3 80z" fill="#8a6644"/><path d="M2-80q-30-22-52 4 28-14 52-4zm0 0q30-22 52 4-28-14-52-4zm0 0q-26 4-34 32 12-22 34-32zm0 0q26 4 34 32-12-22-34-32zm0 0q-10-24-34-24 24 6 34 24zm0 0q10-24 34-24-24 6-34 24z" fill="#3f8f5f"/></g>`;
/**
 * Here y is the height of the seat: the back rises 20 above it and the base reaches 8 below.
 */
const lounger = (x: number, y: number, fill: string) =>
  `<path d="M${x} ${y}h46l16-20h8l-18 28H${x}z" fill="#fff"/><path d="M${x} ${y}h46l10-13" stroke="${fill}" stroke-width="4" fill="none"/>`;
/**
 * The pole ends 74 above y, hidden under the canopy, whose curve peaks at 79 above.
 */
const parasol = (x: number, y: number, fill: string) =>
  `<path d="M${x - 1} ${y - 74}h4V${y}h-4z" fill="#7a6552"/><path d="M${x - 42} ${y - 56}q43-46 86 0z" fill="${fill}"/>`;
function house({ random, wall, deep, accent }: Paint, ground: number) {
  const [floors, columns] = [randomInt(random, 3, 5), randomInt(random, 6, 9)];
  // Each column takes 44 and each floor 40, plus the margins: 6 columns and 3 floors make 284 by
  // 146.
  const [width, height] = [columns * 44 + 20, floors * 40 + 26];
  // Keeps at least 40 pixels free on both sides. The widest house, 9 columns or 416 pixels, can
  // start between 40 and 144.
  const [left, top] = [randomInt(random, 40, 560 - width), ground - height];
  // Counts the windows row by row. With 7 columns, window 9 is in column 2 of row 1, so it starts
  // 106 right of the left edge and 56 below the top.
  const windows = repeatShape(floors * columns, (at) => {
    const [x, y] = [left + 18 + (at % columns) * 44, top + 16 + Math.floor(at / columns) * 40];
    return rect(x, y, 22, 24, deep, 'opacity=".75"') + rect(x - 4, y + 18, 30, 8, '#fff');
  });
  return `${rect(left, top, width, height, wall)}${rect(left - 6, top - 8, width + 12, 10, accent)}${windows}${rect(left + width / 2 - 16, ground - 30, 32, 30, accent)}`;
}
/** A room's walls, floor and window with its view. */
const inside = ({ random, wall, sky, deep }: Paint) => {
  // The frame is 170 wide, so it ends at 300 at the latest and leaves the right half to the
  // furniture.
  const x = randomInt(random, 40, 130);
  return `<rect width="600" height="400" fill="${wall}"/>${rect(0, 320, 600, 80, '#c9a67f')}${rect(x, 50, 170, 140, '#fff')}${rect(x + 8, 58, 154, 124, sky)}${rect(x + 8, 128, 154, 54, deep, 'opacity=".7"')}${rect(x + 82, 58, 6, 124, '#fff')}`;
};
/**
 * The height is fixed to suit the floor of inside, which starts at 320.
 */
const lamp = (x: number, fill: string) =>
  `${rect(x, 205, 4, 60, '#7a6552')}<path d="M${x - 16} 208l8-30h20l8 30z" fill="${fill}"/>`;
/**
 * Beds wider than 200 get two pillows. A width of 250 gives two of 91 pixels, a width of 130 gives
 * one of 96.
 */
const bed = (x: number, width: number, accent: string) =>
  `${rect(x - 8, 190, width + 16, 80, '#8a6a4c', 'rx="10"')}${rect(x, 235, width, 95, '#fff', 'rx="8"')}${repeatShape(width > 200 ? 2 : 1, (at) => rect(x + 16 + (at * width) / 2, 216, width / (width > 200 ? 2 : 1) - 34, 36, '#f6f6f6', 'rx="12" stroke="#ddd"'))}${rect(x, 278, width, 38, accent)}`;

/**
 * The keys are the picture kinds used in image paths, such as the pool and lobby pictures listed
 * by hotelSales.ts. The entry front has to exist, as hotel falls back to it for an unknown kind.
 */
const views: Readonly<Record<string, (paint: Paint) => string>> = {
  front: (paint) =>
    `${outside(paint)}${rect(0, 330, 600, 70, '#a9b79a')}${house(paint, 335)}${palm(randomInt(paint.random, 20, 90), 350, 1.3)}${palm(randomInt(paint.random, 500, 580), 355, 1.1)}`,
  pool: (paint) =>
    `${outside(paint)}${rect(0, 270, 600, 130, '#e8d9c0')}${house(paint, 272)}<path d="M70 312q230-34 460 0l40 62q-270 36-540 0z" fill="#35b5cf"/><path d="M120 336q60-10 120 0t120 0 120 0" stroke="#fff" stroke-width="3" fill="none" opacity=".7"/>${parasol(70, 312, paint.accent)}${lounger(90, 308, paint.accent)}${palm(540, 300, 1.2)}`,
  // The three parasols stand at 130, 280 and 430, each 6 pixels higher than the one before, with
  // the middle one white.
  beach: (paint) =>
    `${outside(paint)}${rect(0, 230, 600, 170, paint.deep)}<path d="M0 268q80-12 160 0t160 0 160 0 160 0" stroke="#fff" stroke-width="3" fill="none" opacity=".6"/><path d="M0 330q180-50 330-14t270-16v100H0z" fill="#f3dfb6"/>${repeatShape(3, (at) => parasol(130 + at * 150, 376 - at * 6, at % 2 ? '#fff' : paint.accent) + lounger(150 + at * 150, 376 - at * 6, paint.accent))}`,
  view: (paint) =>
    `${outside(paint)}${rect(0, 235, 600, 165, paint.deep)}<path d="M380 235l18-34 18 34z" fill="#fff"/>${rect(0, 300, 600, 100, '#d9c7ae')}${repeatShape(16, (at) => rect(10 + at * 38, 262, 5, 60, '#fff'))}${rect(0, 256, 600, 8, '#fff')}${rect(220, 330, 90, 8, '#7a5c40')}${rect(262, 336, 6, 46, '#7a5c40')}<circle cx="262" cy="322" r="9" fill="${paint.accent}"/>`,
  lobby: (paint) =>
    `${inside(paint)}${rect(300, 210, 250, 110, '#8a6a4c', 'rx="6"')}${rect(290, 200, 270, 14, '#5f4733')}${lamp(330, paint.accent)}${rect(60, 250, 170, 60, paint.accent, 'rx="14"')}${rect(50, 280, 190, 46, paint.accent, 'rx="10"')}${palm(580, 322, 0.9)}`,
  // The plates are 140 apart and the cups stand halfway between them. The list of food colours has
  // one entry per plate, so more plates need more colours.
  breakfast: (paint) =>
    `${inside(paint)}${rect(0, 270, 600, 130, '#fff')}${repeatShape(4, (at) => `<ellipse cx="${90 + at * 140}" cy="318" rx="52" ry="20" fill="#eef1f4"/><ellipse cx="${90 + at * 140}" cy="313" rx="32" ry="12" fill="${['#e9b44c', paint.accent, '#7fae5a', '#c98a54'][at]}"/>`)}${repeatShape(3, (at) => `${rect(145 + at * 140, 350, 30, 30, paint.deep, 'rx="5"')}`)}`,
  room: (paint) => `${inside(paint)}${bed(290, 250, paint.accent)}${lamp(262, paint.accent)}`,
  room2: (paint) =>
    `${inside(paint)}${bed(250, 130, paint.accent)}${bed(420, 130, paint.accent)}${lamp(228, paint.accent)}`,
  // Takes no random numbers. Of the paint, just the accent shows, on the towel, so bathrooms with
  // the same palette look alike.
  bath: (paint) =>
    `<rect width="600" height="400" fill="#eef3f5"/>${repeatShape(12, (at) => rect(at * 50, 0, 2, 400, '#dfe7ea'))}${repeatShape(8, (at) => rect(0, at * 50, 600, 2, '#dfe7ea'))}${rect(60, 60, 160, 130, '#cfe3ec', 'rx="80" stroke="#fff" stroke-width="8"')}${rect(50, 240, 190, 18, '#fff')}${rect(60, 258, 170, 80, '#8a6a4c')}<path d="M300 250h250q0 100-70 100H370q-70 0-70-100z" fill="#fff" stroke="#d5dde0" stroke-width="3"/>${rect(420, 120, 60, 90, paint.accent, 'rx="4"')}`,
};

/** Draws a hotel picture, always the same for the same seed. */
function hotel(kind = '', seed = ''): string {
  // Everything random in the picture comes from this one generator, which is why equal seeds
  // repeat it.
  const random = seededRandom(`hotel picture ${seed}`);
  const [sky, horizon, deep, accent] = palettes[Math.floor(random() * palettes.length)]!;
  // The wall is drawn even for scenes that don't show it, so the later draws start at the same
  // point for each kind.
  const paint: Paint = { random, sky, horizon, deep, accent, wall: walls[Math.floor(random() * walls.length)]! };
  return `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="400" viewBox="0 0 600 400"><defs><linearGradient id="s" x2="0" y2="1"><stop stop-color="${sky}"/><stop offset="1" stop-color="${horizon}"/></linearGradient></defs>${(views[kind] ?? views.front!)(paint)}</svg>`;
}

const pictureRoute = createPictureRoute(hotel);
/** Served as bitmaps like photos, since browsers need longer to render SVG. */
const hotelPictures: RouteHandlers = {
  'GET /images/hotels/*': publicRoute(({ path, query, body, key }) =>
    pictureRoute(new Call(path, query, {}, body, key) as never),
  ),
};
export default hotelPictures;
