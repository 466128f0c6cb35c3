export type Tree<Leaf> = { readonly [name: string]: Leaf | Tree<Leaf> | undefined };

// biome-ignore lint/complexity/noBannedTypes: leaves are components and reducers
const isLeaf = (node: unknown): node is Function => typeof node === 'function';
/** One tree out of several; of two leaves in one place the later counts. */
export const merged = <Leaf extends object>(trees: readonly Tree<Leaf>[]): Tree<Leaf> => {
  const whole: { [name: string]: Leaf | Tree<Leaf> | undefined } = {};
  for (const tree of trees)
    for (const [name, node] of Object.entries(tree)) {
      const there = whole[name];
      whole[name] = there && node && !isLeaf(node) ? merged([there as Tree<Leaf>, node as Tree<Leaf>]) : node;
    }
  return whole;
};
