import { bust, people } from './people.ts';
import { C, dot, put, svg } from './shapes.ts';

const portrait = (size: number, ground: string, drawing: string) =>
  svg(
    size,
    size,
    `<clipPath id="round"><circle cx="${size / 2}" cy="${size / 2}" r="${size / 2}"/></clipPath><g clip-path="url(#round)">${dot(size / 2, size / 2, size / 2, ground)}${drawing}</g>`,
  );
export const portraits = {
  avatar_female: portrait(64, C.sun, bust(people.defne)),
  avatar_male: portrait(64, C.bluePale, bust(people.emre)),
  // The colours of taken seats.
  profile_female: portrait(64, '#FDD2D2', bust(people.defne)),
  profile_male: portrait(64, '#AFD5FD', bust(people.emre)),
  share_avatar: portrait(
    64,
    C.orangePale,
    put(-6, 8, 0.74, bust(people.defne)) + put(23, 8, 0.74, bust(people.emre)) + put(5, 14, 0.84, bust(people.can)),
  ),
};
