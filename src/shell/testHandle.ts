import * as navigation from '@/core/navigation';
import type { Thunk } from '@/core/state';
import { AuthType } from '@/core/user';
import { userActions } from '@/core/userActions';
import { store } from './start';

type Open = (name: string, params: object) => Thunk<boolean>;
const testHandle = {
  store,
  navigation,
  /** Untyped: end-to-end tests aren't part of the app. */
  navigate: (name: string, params: object) => store.dispatch((navigation.navigate as Open)(name, params)),
  userActions,
  signIn: (email: string, password: string) =>
    store.dispatch(userActions.b2cLogin({ email, password, authData: { authType: AuthType.Lormo } })),
};
declare global {
  /** Access for end-to-end tests, only in their build. */
  var lormo: typeof testHandle | undefined;
}
export const exposeTestHandle = () => {
  globalThis.lormo = testHandle;
};
