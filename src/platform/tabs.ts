/** Announces a sign-out to other browser tabs; a no-op on phones. */
export const otherTabs = {
  announceSignOut: () => {},
  onSignOut: (_signedOut: () => void) => {},
};
