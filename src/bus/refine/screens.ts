export { BusFilterNavigator } from './BusFilterNavigator';
export { BusSortScreen } from './BusSortScreen';
