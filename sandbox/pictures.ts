import { publicRoute, type RouteHandlers } from './api';
import { seededRandom } from './seededRandom';

const removeSymbols = (text: string) => text.replace(/[^\p{L}\p{N} +]/gu, '');
const letters = (text: string, size: number, x: number, y: number, more = '') =>
  `<text x="${x}" y="${y}" font-family="Arial,Helvetica,sans-serif" font-weight="700" font-size="${size}" text-anchor="middle" fill="#fff" ${more}>${text}</text>`;

const liveries = [
  '#b3202c',
  '#17406d',
  '#0f6b5c',
  '#d9822b',
  '#5b3a8c',
  '#1f7fb8',
  '#3f7d20',
  '#a0326f',
  '#44546a',
  '#c2561a',
];

/** The airline's code on one of three tail fins. */
function airline(code: string): string {
  const next = seededRandom(`airline ${code}`);
  const ground = liveries[Math.floor(next() * liveries.length)];
  const fins = [
    '<path d="M0 64 64 34v30z" fill="#fff" opacity=".22"/>',
    '<path d="M0 52q32-14 64 0v12H0z" fill="#fff" opacity=".22"/>',
    '<path d="M40 0h24v64z" fill="#000" opacity=".16"/>',
  ];
  return `<svg xmlns="http://www.w3.org/2000/svg" width="128" height="128" viewBox="0 0 64 64"><rect width="64" height="64" fill="${ground}"/>${fins[Math.floor(next() * fins.length)]}${letters(removeSymbols(code).slice(0, 3), code.length > 2 ? 22 : 29, 32, 42)}</svg>`;
}

/** A plain badge with a name: card programmes, sponsors. */
function badge(name: string): string {
  const words = removeSymbols(name).slice(0, 14);
  const width = 32 + words.length * 13;
  const ground = liveries[Math.floor(seededRandom(name.toLowerCase())() * liveries.length)];
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width * 2}" height="80" viewBox="0 0 ${width} 40"><rect width="${width}" height="40" rx="8" fill="${ground}"/>${letters(words, 19, width / 2, 27)}</svg>`;
}

/** A bus company's name in two lines. */
function busCompany(name: string): string {
  const [first = '', ...others] = removeSymbols(name.replaceAll('-', ' ')).split(' ');
  const ground = liveries[Math.floor(seededRandom(name.toLowerCase())() * liveries.length)];
  const line = (text: string, y: number) => letters(text, Math.min(20, 190 / text.length), 70, y);
  const words = others.length ? line(first, 24) + line(others.join(' '), 45) : line(first, 35);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="280" height="112" viewBox="0 0 140 56"><rect width="140" height="56" rx="8" fill="${ground}"/>${words}</svg>`;
}

/** Two speech bubbles for the chat button. */
const chat = () =>
  '<svg xmlns="http://www.w3.org/2000/svg" width="120" height="120" viewBox="0 0 60 60"><rect width="60" height="60" fill="#FF3200"/><path d="M17 16h20a5 5 0 0 1 5 5v9a5 5 0 0 1-5 5H26l-7 6v-6h-2a5 5 0 0 1-5-5v-9a5 5 0 0 1 5-5z" fill="#fff"/><path d="M46 25a5 5 0 0 1 4 5v8a5 5 0 0 1-5 5h-1v5l-6-5h-7a5 5 0 0 1-4-3h11a8 8 0 0 0 8-8z" fill="#fff" opacity=".7"/></svg>';

/** A paid ticket with a tick. */
const illustration = () =>
  '<svg xmlns="http://www.w3.org/2000/svg" width="480" height="280" viewBox="0 0 240 140"><circle cx="120" cy="70" r="66" fill="#e8f1fa"/><rect x="58" y="38" width="124" height="70" rx="10" fill="#fff" stroke="#17406d" stroke-width="3"/><path d="M146 38v70" stroke="#17406d" stroke-width="3" stroke-dasharray="5 5"/><path d="M74 60h52M74 74h38M74 88h46" stroke="#9fbdd9" stroke-width="5" stroke-linecap="round"/><circle cx="176" cy="98" r="22" fill="#1f8a4c"/><path d="M165 98l8 8 15-16" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/><path d="M34 34l8 8M42 34l-8 8M204 40l6 6M210 40l-6 6" stroke="#FF3200" stroke-width="3" stroke-linecap="round"/><circle cx="40" cy="96" r="4" fill="#f7b733"/><circle cx="206" cy="66" r="4" fill="#f7b733"/></svg>';

const skies = [
  ['#fde2c4', '#f6a57a', '#d9596a'],
  ['#dff1fb', '#9fd0ee', '#4f92c4'],
  ['#e9e4f7', '#b6a7dd', '#6d63a8'],
  ['#fff3d6', '#f7cf86', '#e08e4f'],
] as const;
const waves = (next: () => number, height: number, rise: number) => {
  const tops = Array.from({ length: 7 }, (_, i) => `${i * 100} ${Math.round(height - next() * rise)}`);
  return `M0 400V${height}L${tops.join('L')}V400z`;
};
/** Draws a view of a place, hotel or offer, always the same for the same seed. */
function scene(kind: string, seed: string): string {
  const next = seededRandom(`${kind} ${seed}`);
  const [light, middle, deep] = skies[Math.floor(next() * skies.length)]!;
  const sun = `<circle cx="${100 + Math.round(next() * 400)}" cy="${70 + Math.round(next() * 70)}" r="34" fill="#fff" opacity=".8"/>`;
  const far = `<path d="${waves(next, 250, 90)}" fill="${middle}"/>`;
  const houses = () =>
    Array.from({ length: 16 }, (_, i) => {
      const height = Math.round(50 + next() * 130);
      return `<path d="M${i * 38} 400v-${height + 60}h33v${height + 60}z" fill="${deep}"/><path d="M${i * 38 + 7} ${352 - height}h6v9h-6zm13 0h6v9h-6zm-13 22h6v9h-6zm13 0h6v9h-6z" fill="${light}" opacity=".8"/>`;
    }).join('');
  const room = () =>
    `<rect width="600" height="400" fill="${light}"/><rect x="${70 + Math.round(next() * 60)}" y="50" width="170" height="130" rx="4" fill="${middle}"/><path d="M0 310h600v90H0z" fill="${deep}" opacity=".35"/><rect x="250" y="170" width="290" height="90" rx="14" fill="${deep}"/><rect x="235" y="235" width="320" height="90" rx="10" fill="#fff"/><rect x="262" y="210" width="105" height="44" rx="12" fill="#fff"/><rect x="412" y="210" width="105" height="44" rx="12" fill="#fff"/><path d="M235 275h320v34H235z" fill="${middle}"/>`;
  const front =
    {
      beach: `<path d="M0 270h600v130H0z" fill="#5fb3c9"/><path d="M0 345q150-45 310-10t290-20v85H0z" fill="#f3dfb6"/>`,
      city: houses(),
      room: room(),
    }[kind] ?? `<path d="${waves(next, 340, 80)}" fill="${deep}"/>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="400" viewBox="0 0 600 400"><defs><linearGradient id="s" x2="0" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${middle}"/></linearGradient></defs><rect width="600" height="400" fill="url(#s)"/>${sun}${far}${front}</svg>`;
}

const png = async (drawing: string, width: number) => {
  const { default: sharp } = await import('sharp');
  return sharp(Buffer.from(drawing))
    .resize(width > 0 && width <= 2000 ? width : null)
    .png()
    .toBuffer();
};
/** Serves SVG, or PNG to clients that don't accept SVG, such as phones (`?w=240` sets the width). */
export const createPictureRoute = (picture: (...names: string[]) => string) =>
  publicRoute(async ({ path, headers, query }) => {
    const drawing = picture(
      ...path
        .replace(/\.\w+$/, '')
        .split('/')
        .slice(3),
    );
    const isSvg = headers.accept?.includes('svg');
    return {
      headers: {
        'content-type': isSvg ? 'image/svg+xml' : 'image/png',
        'cache-control': 'public, max-age=86400',
        vary: 'accept',
      },
      body: isSvg ? drawing : await png(drawing, Number(query.get('w'))),
    };
  });

/** A profile picture. */
function person(name: string): string {
  const ground = liveries[Math.floor(seededRandom(`person ${name}`)() * liveries.length)];
  return `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200" viewBox="0 0 50 50"><rect width="50" height="50" fill="${ground}"/><circle cx="25" cy="20" r="9" fill="#fff"/><path d="M7 50a18 18 0 0 1 36 0z" fill="#fff"/></svg>`;
}

const pictures: RouteHandlers = {
  'GET /images/chat.png': createPictureRoute(chat),
  'GET /images/airlines/*': createPictureRoute((code = '') => airline(code)),
  'GET /images/buses/*': createPictureRoute((name = '') => busCompany(decodeURIComponent(name))),
  'GET /images/programmes/*': createPictureRoute((name = '') => badge(name)),
  'GET /images/sponsors/*': createPictureRoute((name = '') => badge(name)),
  'GET /images/illustrations/payment-success-image.png': createPictureRoute(illustration),
  'GET /images/people/*': createPictureRoute((name = '') => person(name)),
  'GET /images/scenes/*': createPictureRoute((kind = '', seed = '') => scene(kind, seed)),
};
export default pictures;
