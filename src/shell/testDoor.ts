import * as navigation from '@/core/navigation';
import { AuthType } from '@/core/user';
import { userActions } from '@/core/userActions';
import { store } from './start';

const door = {
  store,
  navigation,
  userActions,
  signIn: (email: string, password: string) =>
    store.dispatch(userActions.b2cLogin({ email, password, authData: { authType: AuthType.Lormo } })),
};
declare global {
  /** What journeys reach into the app with. Only the build for them has it. */
  var lormo: typeof door | undefined;
}
export const openTestDoor = () => {
  globalThis.lormo = door;
};
