import { NativeModules } from 'react-native';

/** A user who was signed in to the old native app. */
export interface OldUser {
  readonly Email?: string;
  readonly Password?: string;
  readonly UserID?: number;
}
type Callback = (failure: unknown, user?: OldUser | null) => void;

export const getOldUser = () =>
  new Promise<OldUser | undefined>((done) => {
    const { NativeUserObject } = NativeModules;
    const callback: Callback = (failure, user) => done((!failure && user) || undefined);
    if (NativeUserObject) NativeUserObject.getUserData(callback);
    else done(undefined);
  });
