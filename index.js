import 'expo/src/Expo.fx';
// What is stored is on its way while the rest of the script runs
import '@/shell/start';
import registerRootComponent from 'expo/src/launch/registerRootComponent';
import { AppRegistry } from 'react-native';
import { App } from '@/shell/App';

AppRegistry.registerComponent('Lormo', () => App);
// The name under which the generated native projects ask for it
registerRootComponent(App);
