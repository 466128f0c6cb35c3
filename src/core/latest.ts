let signOuts = 0;
/** At a sign-out: what was asked for before is for nobody any more. */
export const outdate = () => {
  signOuts += 1;
};
/** For what is stored or opened after a wait: false once the traveller who asked for it has signed out. */
export const untilSignOut = () => {
  const own = signOuts;
  return () => own === signOuts;
};

/**
 * Numbers the requests of a kind, so that answers overtaken by a newer one, or by a sign-out, are dropped:
 * `const isNewest = next(); const reply = await …; if (!isNewest()) return;` `isForAll`: nothing in them is a member's own.
 */
export const latest = ({ isForAll = false } = {}) => {
  let newest = 0;
  const next = () => {
    newest += 1;
    const own = newest;
    const isOurs = untilSignOut();
    return () => own === newest && (isForAll || isOurs());
  };
  return next;
};

/**
 * For a page that asks while it is open. Call the result when it closes: an answer that still comes is for nobody, and
 * `clear` runs. A page that only slides out while a newer one is there leaves that one's answers alone.
 */
export const whileOpen = (next: ReturnType<typeof latest>) => {
  const visit = latest({ isForAll: true });
  return (clear?: () => unknown) => {
    const isNewest = visit();
    return () => {
      if (!isNewest()) return;
      next();
      clear?.();
    };
  };
};
