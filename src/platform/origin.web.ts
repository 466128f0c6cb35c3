export const origin = globalThis.location?.origin ?? '';
/** The same machine by its other name: a browser keeps pages from there apart from the app. */
export const foreignOrigin = origin.includes('//localhost')
  ? origin.replace('localhost', '127.0.0.1')
  : origin.replace('127.0.0.1', 'localhost');
