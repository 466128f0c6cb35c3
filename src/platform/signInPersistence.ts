export const isSignInPersistent: boolean = true;
