import { View } from 'react-native';
import { useDispatch } from '@/core/state';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { Space } from '@/ui/theme';
import { ContactForm } from '../travellers/ContactForm';
import { TravelRules } from '../travellers/checks';
import type { HistoryPlace } from '../travellers/history';
import { TravellerForms } from '../travellers/TravellerForm';
import { checkTravel, useTravelForm } from '../travellers/travelForm';
import { busBasket } from './busSample';
import { flightBasket } from './flightSample';

interface Example {
  readonly rules: TravelRules;
  readonly products: Parameters<typeof useTravelForm>[0];
}
const earlier = [
  {
    Type: 0,
    Gender: 0,
    FirstName: 'Mehmet Ali',
    LastName: 'Demir',
    BirthDate: '1975-11-03T00:00:00',
    CitizenNo: '10000000078',
    IdentityNo: '10000000078',
    Nationality: 'TR',
    PassportNo: 'U87654321',
    PassportValidDate: '2036-12-31T00:00:00',
    Email: 'mehmet.demir@example.com',
    MobilePhoneNumber: '0090-5449876543',
  },
];
const history: HistoryPlace = {
  read: () => known,
  store: (payload) => ({ type: 'GALLERY_HISTORY', payload }),
};
const known = { passengers: earlier, contacts: earlier };

/** Both forms of a page, and the button that checks them. */
function Form({ rules, products }: Example) {
  const dispatch = useDispatch();
  const form = useTravelForm(products, rules.product);
  return (
    <View style={{ gap: Space.group }}>
      <TravellerForms form={form} rules={rules} history={history} />
      <ContactForm form={form} product={rules.product} history={history} />
      <SubmitButtonBlue text="OK" onPress={() => dispatch(checkTravel(form, rules))} />
    </View>
  );
}

const departure = '2027-03-01';
const flight = TravelRules({ product: 'flight', departure, mileAirline: 'TK' });
const bus = TravelRules({ product: 'bus', departure });
export const FlightForms = () => <Form rules={flight} products={flightBasket.products} />;
export const BusForms = () => <Form rules={bus} products={busBasket.products} />;

const many = [{ Id: 1, Tickets: Array.from({ length: 9 }, (_, Id) => ({ Id, PaxType: 0 })) }];
export const NineTravellers = () => <Form rules={flight} products={many} />;
