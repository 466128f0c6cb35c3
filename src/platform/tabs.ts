/** Tells other browser tabs about a sign-out; a no-op on phones. */
export const otherTabs = {
  announceSignOut: () => {},
  onSignOut: (_signedOut: () => void) => {},
};
