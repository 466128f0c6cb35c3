/** Shared colours. Light comes from the upper left; the `Shade` colours are for the side in shadow. */
export const C = {
  red: '#FF3200',
  redShade: '#D62A00',
  redPale: '#FFD9CC',
  orange: '#FF9015',
  orangeShade: '#E87500',
  orangePale: '#FFE3C2',
  blue: '#07405C',
  blueSoft: '#6DBAD6',
  blueLight: '#A9D0F5',
  bluePale: '#CCE2FB',
  blueMist: '#EAF4FF',
  sun: '#FFE1D6',
  white: '#FFFFFF',
  shade: '#DCE8F4',
  grey: '#B9C9D9',
} as const;

/**
 * One decimal keeps the markup short, and the unary plus drops a trailing zero: 86.54 becomes
 * 86.5, and 5 stays 5 rather than 5.0.
 */
const round = (n: number) => +n.toFixed(1);

export const path = (d: string, fill: string) => `<path d="${d}" fill="${fill}"/>`;
export const line = (d: string, color: string, width = 3, more = '') =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;
export const dot = (x: number, y: number, r: number, fill: string) =>
  `<circle cx="${round(x)}" cy="${round(y)}" r="${round(r)}" fill="${fill}"/>`;
export const oval = (x: number, y: number, rx: number, ry: number, fill: string) =>
  `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${round(rx)}" ry="${round(ry)}" fill="${fill}"/>`;
export const box = (x: number, y: number, width: number, height: number, radius: number, fill: string) =>
  `<rect x="${round(x)}" y="${round(y)}" width="${round(width)}" height="${round(height)}" rx="${radius}" fill="${fill}"/>`;

/** `flip` -1 mirrors the drawing. */
export const placeDrawing = (x: number, y: number, scale: number, drawing: string, turn = 0, flip: 1 | -1 = 1) =>
  `<g transform="translate(${round(x)} ${round(y)})${turn ? ` rotate(${round(turn)})` : ''} scale(${scale * flip} ${scale})">${drawing}</g>`;

export type Joint = readonly [x: number, y: number, radius: number];

/** An outline around circles of any size. */
export function limb(joints: readonly Joint[], fill: string): string {
  // Each pair of neighbours becomes one closed piece. `slice(1)` shifts the index by one, so
  // `joints[i]` is the joint before the current one.
  const parts = joints.slice(1).map(([x2, y2, r2], i) => {
    const [x1, y1, r1] = joints[i]!;
    const towards = Math.atan2(y2 - y1, x2 - x1);
    // Angle between the axis and the points where the straight edges touch the circles. Two joints
    // must lie further apart than their radii differ; otherwise this is NaN and the path breaks.
    const side = Math.acos((r1 - r2) / Math.hypot(x2 - x1, y2 - y1));
    const at = (x: number, y: number, r: number, angle: number) =>
      `${round(x + r * Math.cos(angle))} ${round(y + r * Math.sin(angle))}`;
    const [a, b] = [towards + side, towards - side];
    // The flags choose the long or the short arc. Going from radius 10 to 7.5 over a distance of
    // 36, `side` is about 86 degrees: the small end spans 172 and takes the short arc, the large
    // end 188 and takes the long one.
    return `M${at(x1, y1, r1, a)}L${at(x2, y2, r2, a)}A${r2} ${r2} 0 ${+(side > Math.PI / 2)} 0 ${at(x2, y2, r2, b)}L${at(x1, y1, r1, b)}A${r1} ${r1} 0 ${+(side < Math.PI / 2)} 0 ${at(x1, y1, r1, a)}Z`;
  });
  // The pieces share one path and wind the same way, so their overlaps at the joints stay filled.
  return path(parts.join(''), fill);
}

export const svg = (width: number, height: number, drawing: string, more = '') =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"${more}>\n${drawing}\n</svg>\n`;
