const native = require('./app.native');
const privacyManifests = require('./app.privacy');

// What app.json can't say by itself: what belongs to the owner, and what changes with each build (docs/release.md).
const {
  EXPO_PUBLIC_GOOGLE_IOS_CLIENT: client = 'example.apps.googleusercontent.com',
  EXPO_PUBLIC_ANDROID_PACKAGE: androidPackage,
  IOS_BUNDLE_ID: bundleIdentifier,
  GOOGLE_SERVICES_FILE: googleServicesFile,
  UPDATES_URL: url,
  SENTRY_AUTH_TOKEN: crashServiceToken,
} = process.env;

// An iPhone's way back from Google's sign-in is the client id turned round.
const google = ['@react-native-google-signin/google-signin', { iosUrlScheme: client.split('.').reverse().join('.') }];
// Each build sends the crash service what it needs to read the reports; its name and project come from the environment, too.
const crashes = crashServiceToken ? ['@sentry/react-native/expo'] : [];
// Stores take only builds with a higher number than the last: the minutes since 1970.
const build = Math.floor(Date.now() / 60_000);

module.exports = ({ config }) => ({
  ...config,
  // Without a server that has them, the app doesn't ask for updates
  updates: { ...config.updates, enabled: !!url, ...(url && { url }) },
  ios: { ...config.ios, privacyManifests, buildNumber: `${build}`, ...(bundleIdentifier && { bundleIdentifier }) },
  android: {
    ...config.android,
    versionCode: build,
    ...(androidPackage && { package: androidPackage }),
    // Without it Android takes no push messages
    ...(googleServicesFile && { googleServicesFile }),
  },
  plugins: [...config.plugins, google, ...crashes, native],
});
