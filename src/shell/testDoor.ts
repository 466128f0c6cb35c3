import * as navigation from '@/core/navigation';
import type { Step } from '@/core/state';
import { AuthType } from '@/core/user';
import { userActions } from '@/core/userActions';
import { store } from './start';

type Open = (name: string, params: object) => Step<boolean>;
const door = {
  store,
  navigation,
  /** By name, unchecked: journeys aren't part of the app. */
  navigate: (name: string, params: object) => store.dispatch((navigation.navigate as Open)(name, params)),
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
