// What app.json can't say by itself: an iPhone's way back from Google's sign-in is the client id turned round.
const { EXPO_PUBLIC_GOOGLE_IOS_CLIENT: client = 'example.apps.googleusercontent.com' } = process.env;
const google = ['@react-native-google-signin/google-signin', { iosUrlScheme: client.split('.').reverse().join('.') }];

// Android takes push messages only with the project's google-services.json.
const { GOOGLE_SERVICES_FILE: googleServicesFile } = process.env;

module.exports = ({ config }) => ({
  ...config,
  android: { ...config.android, ...(googleServicesFile && { googleServicesFile }) },
  plugins: [...config.plugins, google],
});
