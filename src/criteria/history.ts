const longest = 10;

/** The latest choices, oldest first. One that is there already keeps its place. */
export const remember = <Item>(history: readonly Item[], item: Item, key: keyof Item): readonly Item[] =>
  history.some((other) => other[key] === item[key]) ? history : [...history, item].slice(-longest);
