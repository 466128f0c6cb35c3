/** The browser's other tabs hear of a sign-out; a phone has none. */
export const otherTabs = {
  tell: () => {},
  hear: (_signedOut: () => void) => {},
};
