/** Browsers resize the page for the keyboard. */
export { View as KeyboardFoot } from 'react-native';
