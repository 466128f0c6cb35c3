import { seededRandom } from '../../sandbox/seededRandom';

export type Choices = ReturnType<typeof Choices>;
/**
 * Random choices from a seed. Each depends only on its name, so new ones don't change others. `part` makes other choices
 * for a second purchase.
 */
export const Choices = (seed: number, part = '', log: string[] = []) => {
  const next = (name: string) => seededRandom(`walk ${seed} ${part}${name}`)();
  return {
    log,
    /** Picks an option; repeated ones are more likely. */
    pick: <const Option extends string | number>(name: string, options: readonly Option[]): Option => {
      const chosen = options[Math.floor(next(name) * options.length)]!;
      log.push(`${name}: ${chosen}`);
      return chosen;
    },
    /** Returns true in `percent` of all runs. */
    chance: (name: string, percent: number): boolean => {
      const isChosen = next(name) * 100 < percent;
      if (isChosen) log.push(name);
      return isChosen;
    },
    shuffle: <Item>(name: string, list: readonly Item[]): readonly Item[] => {
      const random = seededRandom(`walk ${seed} ${part}${name}`);
      return list
        .map((item) => ({ item, at: random() }))
        .sort((a, b) => a.at - b.at)
        .map(({ item }) => item);
    },
  };
};
