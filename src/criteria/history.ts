const maxEntries = 10;

/** Adds an item to a history, oldest first. Existing items keep their position. */
export const addToHistory = <Item>(history: readonly Item[], item: Item, key: keyof Item): readonly Item[] =>
  history.some((other) => other[key] === item[key]) ? history : [...history, item].slice(-maxEntries);
