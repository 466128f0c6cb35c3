// What app.json can't say by itself: an iPhone's way back from Google's sign-in is the client id turned round.
const { EXPO_PUBLIC_GOOGLE_IOS_CLIENT: client = 'example.apps.googleusercontent.com' } = process.env;
const google = ['@react-native-google-signin/google-signin', { iosUrlScheme: client.split('.').reverse().join('.') }];

module.exports = ({ config }) => ({ ...config, plugins: [...config.plugins, google] });
