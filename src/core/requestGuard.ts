let signOutCount = 0;
/** Called on sign-out: drops the replies to earlier requests. */
export const invalidateRequests = () => {
  signOutCount += 1;
};
/** Returns a check that turns false on sign-out. Call it after an `await`. */
export const createSignOutGuard = () => {
  const id = signOutCount;
  return () => id === signOutCount;
};

/**
 * Drops stale replies: `const isNewest = startRequest(); const reply = await …; if (!isNewest()) return;` A newer
 * request or a sign-out makes them stale; with `isForAll`, for public data, only a newer request.
 */
export const createRequestGuard = ({ isForAll = false } = {}) => {
  let latestId = 0;
  const startRequest = () => {
    latestId += 1;
    const id = latestId;
    const isSameUser = createSignOutGuard();
    return () => id === latestId && (isForAll || isSameUser());
  };
  return startRequest;
};

/**
 * For pages that load data while open. Call the result on close: it drops pending replies and runs `clear`, unless the
 * page has been opened again during the transition.
 */
export const discardOnClose = (startRequest: ReturnType<typeof createRequestGuard>) => {
  const startVisit = createRequestGuard({ isForAll: true });
  return (clear?: () => unknown) => {
    const isNewest = startVisit();
    return () => {
      if (!isNewest()) return;
      startRequest();
      clear?.();
    };
  };
};
