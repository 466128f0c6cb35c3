/*
 * Makes the round avatars by setting one or more busts on a coloured disc and clipping them to a
 * circle, each as a complete SVG string.
 */
import { bust, people } from './people.ts';
import { C, dot, placeDrawing, svg } from './shapes.ts';

/**
 * The clip circle touches all four sides. It also cuts the shoulders, which `bust` draws down to
 * 68 in a field of 64.
 */
const portrait = (size: number, ground: string, drawing: string) =>
  svg(
    size,
    size,
    `<clipPath id="round"><circle cx="${size / 2}" cy="${size / 2}" r="${size / 2}"/></clipPath><g clip-path="url(#round)">${dot(size / 2, size / 2, size / 2, ground)}${drawing}</g>`,
  );
export const portraits = {
  avatar_female: portrait(64, C.sun, bust(people.defne)),
  avatar_male: portrait(64, C.bluePale, bust(people.emre)),
  // Same colours as taken seats.
  profile_female: portrait(64, '#FDD2D2', bust(people.defne)),
  profile_male: portrait(64, '#AFD5FD', bust(people.emre)),
  share_avatar: portrait(
    64,
    C.orangePale,
    placeDrawing(-6, 8, 0.74, bust(people.defne)) +
      placeDrawing(23, 8, 0.74, bust(people.emre)) +
      placeDrawing(5, 14, 0.84, bust(people.can)),
  ),
};
