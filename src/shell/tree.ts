export type Tree<Leaf> = { readonly [name: string]: Leaf | Tree<Leaf> | undefined };

// biome-ignore lint/complexity/noBannedTypes: leaves are components and reducers
const isLeaf = (node: unknown): node is Function => typeof node === 'function';
/** Later leaves replace earlier ones. */
export const mergeTrees = <Leaf extends object>(trees: readonly Tree<Leaf>[]): Tree<Leaf> => {
  const result: { [name: string]: Leaf | Tree<Leaf> | undefined } = {};
  for (const tree of trees)
    for (const [name, node] of Object.entries(tree)) {
      const existing = result[name];
      result[name] =
        existing && node && !isLeaf(node) ? mergeTrees([existing as Tree<Leaf>, node as Tree<Leaf>]) : node;
    }
  return result;
};
