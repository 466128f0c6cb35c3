const native = require('./app.native');
const privacyManifests = require('./app.privacy');

// Extends app.json with settings from the environment and values that change per build; see docs/release.md.
const {
  EXPO_PUBLIC_GOOGLE_IOS_CLIENT: client = 'example.apps.googleusercontent.com',
  EXPO_PUBLIC_ANDROID_PACKAGE: androidPackage,
  IOS_BUNDLE_ID: bundleIdentifier,
  GOOGLE_SERVICES_FILE: googleServicesFile,
  UPDATES_URL: url,
  SENTRY_AUTH_TOKEN: crashServiceToken,
} = process.env;

// On iOS, Google Sign-In returns through the reversed client id as URL scheme.
const google = ['@react-native-google-signin/google-signin', { iosUrlScheme: client.split('.').reverse().join('.') }];
// With a token, each build uploads its source maps. Organization and project also come from the environment.
const crashes = crashServiceToken ? ['@sentry/react-native/expo'] : [];
// Stores require increasing build numbers: the minutes since 1970.
const build = Math.floor(Date.now() / 60_000);

module.exports = ({ config }) => ({
  ...config,
  // Don't check for updates without an update server
  updates: { ...config.updates, enabled: !!url, ...(url && { url }) },
  ios: { ...config.ios, privacyManifests, buildNumber: `${build}`, ...(bundleIdentifier && { bundleIdentifier }) },
  android: {
    ...config.android,
    versionCode: build,
    ...(androidPackage && { package: androidPackage }),
    // Required for push messages on Android
    ...(googleServicesFile && { googleServicesFile }),
  },
  plugins: [...config.plugins, google, ...crashes, native],
});
