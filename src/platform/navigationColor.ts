/**
 * In browsers the navigator's screens ask this instead of a package for all that colours can do: whether a ground lets
 * something through, and for the black of a shadow.
 */
export default (color: string) => ({
  alpha: (share?: number) => (share === undefined ? Number(color !== 'transparent') : `rgba(0,0,0,${share})`),
});
