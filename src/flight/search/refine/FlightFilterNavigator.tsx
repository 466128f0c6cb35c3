import { type FilterTab, FilterTabs } from '@/ui/filter/FilterTabs';
import { AirlineFilterScreen } from './AirlineFilterScreen';
import { AirportFilterScreen } from './AirportFilterScreen';
import { PriceFilterScreen } from './PriceFilterScreen';
import { TimeFilterScreen } from './TimeFilterScreen';
import { TransferFilterScreen } from './TransferFilterScreen';

const tabs: readonly FilterTab[] = [
  { name: 'FilterTransfer', labelKey: 'FlightGeneral', icon: 'filter_transit', screen: TransferFilterScreen },
  { name: 'FilterTime', labelKey: 'FlightTime', icon: 'filter_time', screen: TimeFilterScreen },
  { name: 'FilterAirport', labelKey: 'FlightAirport', icon: 'filter_airport', screen: AirportFilterScreen },
  { name: 'FilterAirline', labelKey: 'FlightAirline', icon: 'filter_airlines', screen: AirlineFilterScreen },
  { name: 'FilterPrice', labelKey: 'FlightPrice', icon: 'filter_price', screen: PriceFilterScreen },
];

export const FlightFilterNavigator = () => <FilterTabs titleKey="FlightFilter" routeName="FlightFilter" tabs={tabs} />;
