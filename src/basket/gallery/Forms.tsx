/*
 * Shows the traveller and contact forms with sample products, so that validation can be tried by
 * hand. Each example pairs a set of rules with products; Form builds one form state from them,
 * hands it to both form parts and validates it on OK.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useDispatch } from '@/core/state';
import { Success } from '@/ui/InfoBox';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { Spacing } from '@/ui/theme';
import { ContactForm } from '../travellers/ContactForm';
import { TravelRules } from '../travellers/checks';
import type { HistoryStore } from '../travellers/history';
import { TravellerForms } from '../travellers/TravellerForm';
import { useTravelForm, validateTravellers } from '../travellers/travelForm';
import { busBasket } from './busSample';
import { flightBasket } from './flightSample';

interface Example {
  readonly rules: TravelRules;
  readonly products: Parameters<typeof useTravelForm>[0];
}
/**
 * Both form parts read and write the traveller history through this pair, so the path and the
 * action type have to match the store.
 */
const history: HistoryStore = {
  select: ({ Flight }) => Flight.passengers.history,
  store: (payload) => ({ type: 'SET_PASSENGER_HISTORY', payload }),
};

function Form({ rules, products }: Example) {
  const dispatch = useDispatch();
  const form = useTravelForm(products, rules.product);
  // Validation reports a problem with a truthy result, hence the negation on OK. The value changes
  // only with that press.
  const [isValid, setValid] = useState(false);
  return (
    <View style={{ gap: Spacing.group }}>
      <TravellerForms form={form} rules={rules} history={history} />
      <ContactForm form={form} product={rules.product} history={history} />
      <SubmitButtonBlue text="OK" onPress={() => setValid(!dispatch(validateTravellers(form, rules)))} />
      {isValid && <Success text="All fields are valid" />}
    </View>
  );
}

const departure = '2027-03-01';
const flight = TravelRules({ product: 'flight', departure, mileAirline: 'TK' });
const abroad = TravelRules({ product: 'flight', departure, isPassportNeeded: true });
const bus = TravelRules({ product: 'bus', departure });
export const FlightForms = () => <Form rules={abroad} products={flightBasket.products} />;
export const BusForms = () => <Form rules={bus} products={busBasket.products} />;

/**
 * Nine adult tickets with Ids 0 to 8 and no passenger data, to show a long form.
 */
const many = [{ Id: 1, Tickets: Array.from({ length: 9 }, (_, Id) => ({ Id, PaxType: 0 })) }];
export const NineTravellers = () => <Form rules={flight} products={many} />;
