import { test } from '../fixtures';
import { walk } from './walk';

/** By default a few diverse seeds; `npm run walk` runs hundreds. */
const { WALKS, SEED = '1', VERBOSE } = process.env;
const seeds = WALKS
  ? Array.from({ length: Number(WALKS) }, (_, at) => Number(SEED) + at)
  : [1007, 1008, 1038, 1044, 1049, 1079, 1118, 1136, 1193];
test.describe.configure({ timeout: 210_000 });
for (const seed of seeds)
  test(`random purchase, seed ${seed}`, ({ page, sandbox }) => walk({ page, sandbox }, seed, !!VERBOSE));
