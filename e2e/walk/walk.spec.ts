import { test } from '../journey';
import { walk } from './walk';

/** Without an order a few that differ much: the command has hundreds. */
const { WALKS, SEED = '1', TELL } = process.env;
const seeds = WALKS ? Array.from({ length: Number(WALKS) }, (_, at) => Number(SEED) + at) : [24, 38, 43, 67, 83];
for (const seed of seeds)
  test(`a purchase at random: seed ${seed}`, ({ page, sandbox, request }) =>
    walk({ page, sandbox, request }, seed, !!TELL));
