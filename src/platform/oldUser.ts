import { NativeModules } from 'react-native';

/** Someone whom the app's earlier, native version had signed in. */
export interface OldUser {
  readonly Email?: string;
  readonly Password?: string;
  readonly UserID?: number;
}
type Answer = (failure: unknown, user?: OldUser | null) => void;

export const getOldUser = () =>
  new Promise<OldUser | undefined>((done) => {
    const { NativeUserObject } = NativeModules;
    const answer: Answer = (failure, user) => done((!failure && user) || undefined);
    if (NativeUserObject) NativeUserObject.getUserData(answer);
    else done(undefined);
  });
