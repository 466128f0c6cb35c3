import { GoogleSignin } from '@react-native-google-signin/google-signin';

/** Ends the sign-in at the social provider, so that the next one asks for the account again. */
export const signOutSocially = async (webClientId: string) => {
  if (!GoogleSignin.hasPreviousSignIn()) return;
  GoogleSignin.configure({ webClientId, offlineAccess: true, scopes: ['profile', 'email'] });
  await GoogleSignin.revokeAccess();
  await GoogleSignin.signOut();
};
