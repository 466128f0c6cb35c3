import { NativeModules } from 'react-native';

/** Where the script came from: the development server; a released app came from a store and has none. */
export const origin: string =
  /^https?:\/\/[^/]+/.exec(NativeModules.SourceCode?.getConstants().scriptURL ?? '')?.[0] ?? '';
/** A browser needs two, to keep pages from elsewhere apart from the app. */
export const foreignOrigin = origin;
