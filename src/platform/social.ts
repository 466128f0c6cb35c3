import { GoogleSignin } from '@react-native-google-signin/google-signin';
import type { GoogleClient } from './google';

/** Signs out of Google, so that the next sign-in asks for the account again. */
export const signOutFromProvider = async (client: GoogleClient) => {
  if (!GoogleSignin.hasPreviousSignIn()) return;
  GoogleSignin.configure({ ...client, offlineAccess: true, scopes: ['profile', 'email'] });
  // Fails offline
  await GoogleSignin.revokeAccess().catch(() => undefined);
  await GoogleSignin.signOut();
};
