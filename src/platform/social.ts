import { GoogleSignin } from '@react-native-google-signin/google-signin';
import type { GoogleClient } from './google';

/** Revokes the Google sign-in, so that the next one asks for the account again. */
export const signOutFromProvider = async (client: GoogleClient) => {
  if (!GoogleSignin.hasPreviousSignIn()) return;
  GoogleSignin.configure({ ...client, offlineAccess: true, scopes: ['profile', 'email'] });
  await GoogleSignin.revokeAccess();
  await GoogleSignin.signOut();
};
