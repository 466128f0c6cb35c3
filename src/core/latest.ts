/**
 * Numbers the requests of a kind, so that answers overtaken by a newer one are dropped:
 * `const isNewest = next(); const reply = await …; if (!isNewest()) return;`
 */
export const latest = () => {
  let newest = 0;
  const next = () => {
    newest += 1;
    const own = newest;
    return () => own === newest;
  };
  return next;
};
