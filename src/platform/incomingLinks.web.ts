import type * as Phone from './incomingLinks';

/** The page's own URL is the link, except on the home page. */
export const onLinks: typeof Phone.onLinks = (onLink) => {
  const { pathname, search } = location;
  if (pathname !== '/') onLink(`lormo:/${pathname}${search}`);
  return () => {};
};
