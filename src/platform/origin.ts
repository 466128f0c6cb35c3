import { NativeModules } from 'react-native';

/** The development server that served the script; empty in store builds. */
export const origin: string =
  /^https?:\/\/[^/]+/.exec(NativeModules.SourceCode?.getConstants().scriptURL ?? '')?.[0] ?? '';
/** Only differs in browsers, to isolate external pages. */
export const foreignOrigin = origin;
