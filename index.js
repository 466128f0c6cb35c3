import 'expo/src/Expo.fx';
// Imported early, so that storage is read while the rest loads
import '@/shell/start';
import registerRootComponent from 'expo/src/launch/registerRootComponent';
import { AppRegistry } from 'react-native';
import { App } from '@/shell/App';

AppRegistry.registerComponent('Lormo', () => App);
// Registers `main`, which the generated native projects load
registerRootComponent(App);
