export { FlightFilterNavigator } from './FlightFilterNavigator';
export { FlightPriceChartScreen } from './FlightPriceChartScreen';
export { FlightSortScreen } from './FlightSortScreen';
