import { type FilterTab, FilterTabs } from '@/ui/filter/FilterTabs';
import {
  AmenityFilterScreen,
  CompanyFilterScreen,
  OriginDestinationFilterScreen,
  SeatFilterScreen,
} from './ListFilterScreens';
import { PriceFilterScreen } from './PriceFilterScreen';
import { TimeFilterScreen } from './TimeFilterScreen';

const tabs: readonly FilterTab[] = [
  {
    name: 'FilterAmenity',
    labelKey: 'BusFilteringTitleFeatures',
    icon: 'wifi',
    screen: AmenityFilterScreen,
  },
  { name: 'FilterSeat', labelKey: 'BusSeatPlan', icon: 'seat-recline-extra', screen: SeatFilterScreen },
  {
    name: 'FilterOriginDestination',
    labelKey: 'FlightGeneral',
    icon: 'location',
    screen: OriginDestinationFilterScreen,
  },
  { name: 'BusFilterTime', labelKey: 'FlightTime', icon: 'filter_time', screen: TimeFilterScreen },
  { name: 'FilterCompany', labelKey: 'BusBusCompanies', icon: 'bus', screen: CompanyFilterScreen },
  { name: 'BusFilterPrice', labelKey: 'FlightPrice', icon: 'filter_price', screen: PriceFilterScreen },
];

export const BusFilterNavigator = () => <FilterTabs titleKey="FlightFilter" routeName="BusFilter" tabs={tabs} />;
