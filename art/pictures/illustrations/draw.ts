/** Writes the illustrations into this folder: `npx tsx art/pictures/illustrations/draw.ts` */
import { writeFileSync } from 'node:fs';
import { animations } from './animations.ts';
import { changes, offers } from './changes.ts';
import { features, signs } from './features.ts';
import { grounds, points } from './grounds.ts';
import { portraits } from './portraits.ts';
import { stories } from './stories.ts';

/**
 * Names must be unique across all these modules: with a duplicate, the later spread wins without
 * an error.
 */
const drawings = {
  ...stories,
  ...changes,
  ...offers,
  ...points,
  ...grounds,
  ...features,
  ...signs,
  ...portraits,
  ...animations,
};
// The path is relative to the project root, so the script must be started there. art/make.ts later
// finds each file by its name.
for (const [name, drawing] of Object.entries(drawings))
  writeFileSync(`art/pictures/illustrations/${name}.svg`, drawing);
