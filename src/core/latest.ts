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
 * For a page that asks while it is open: the result ends that when the page closes. One that is still sliding out leaves
 * the questions of a newer page alone.
 */
export const whileOpen = (next: ReturnType<typeof latest>) => {
  const visit = latest({ isForAll: true });
  return () => {
    const isNewest = visit();
    return () => {
      if (isNewest()) next();
    };
  };
};
