/** No-op: browsers reload a discarded page. */
export const onBackground = (_run: () => unknown) => {};
