/** A browser's keyboard makes the page shorter by itself. */
export { View as KeyboardFoot } from 'react-native';
