import Module from 'node:module';

// Node can't load React Native, so the app's modules get the browser's version. Import this file before them.
type Resolve = (request: string, ...options: readonly unknown[]) => string;
const loader = Module as unknown as { _resolveFilename: Resolve };
const resolve = loader._resolveFilename;
loader._resolveFilename = (request, ...options) =>
  resolve(request === 'react-native' ? 'react-native-web' : request, ...options);
