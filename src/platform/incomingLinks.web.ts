import type * as Phone from './incomingLinks';

/** The page's own address is the link; the bare home page is none. */
export const onLinks: typeof Phone.onLinks = (hear) => {
  const { pathname, search } = location;
  if (pathname !== '/') hear(`lormo:/${pathname}${search}`);
  return () => {};
};
