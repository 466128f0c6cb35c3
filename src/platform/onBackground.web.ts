/** No-op: browsers reload a discarded page. */
export const onBackground = (_listener: () => unknown) => {};
