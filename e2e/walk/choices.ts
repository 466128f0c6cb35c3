import { chance } from '../../sandbox/chance';

export type Choices = ReturnType<typeof Choices>;
/** What a seed chooses. Each choice follows from its name alone, so that a new one changes no other. */
export const Choices = (seed: number) => {
  const made: string[] = [];
  const next = (name: string) => chance(`walk ${seed} ${name}`)();
  return {
    made,
    /** One of these; what stands there twice comes twice as often. */
    pick: <const Option extends string | number>(name: string, options: readonly Option[]): Option => {
      const chosen = options[Math.floor(next(name) * options.length)]!;
      made.push(`${name}: ${chosen}`);
      return chosen;
    },
    /** True in so many of a hundred walks. */
    does: (name: string, percent: number): boolean => {
      const isSo = next(name) * 100 < percent;
      if (isSo) made.push(name);
      return isSo;
    },
    mixed: <Item>(name: string, list: readonly Item[]): readonly Item[] => {
      const random = chance(`walk ${seed} ${name}`);
      return list
        .map((item) => ({ item, at: random() }))
        .sort((a, b) => a.at - b.at)
        .map(({ item }) => item);
    },
  };
};
