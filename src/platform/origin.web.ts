export const origin = globalThis.location?.origin ?? '';
/** The same server under another host name, so that its pages are cross-origin. */
export const foreignOrigin = origin.includes('//localhost')
  ? origin.replace('localhost', '127.0.0.1')
  : origin.replace('127.0.0.1', 'localhost');
