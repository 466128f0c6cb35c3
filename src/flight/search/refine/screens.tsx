export { FlightFilterNavigator } from './FlightFilterNavigator';
export { FlightSortScreen } from './FlightSortScreen';
