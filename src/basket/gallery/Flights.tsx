import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useNames } from '@/refdata/names';
import { SubmitButtonWhite } from '@/ui/TextButton';
import { Space, Tones } from '@/ui/theme';
import { flightItemModel } from '../flights/details';
import { ExtraBaggageTable, ExtraHandBaggageTable, SeatAndMealTable } from '../flights/ExtrasTables';
import { FlightDetailPopup } from '../flights/FlightDetailPopup';
import { FlightSection } from '../flights/FlightSection';
import type { FlightPage, FlightPurchase } from '../flights/groups';
import { allocated, changed, connected, held } from './flightPages';
import { flightBasket } from './flightSample';

/** Sections stand on a grey page. */
export const Page = ({ children }: { readonly children: ReactNode }) => (
  <View style={{ gap: Space.field, marginHorizontal: -Space.edge, padding: Space.edge, backgroundColor: Tones.ground }}>
    {children}
  </View>
);
const flights = (page: FlightPage, purchase: FlightPurchase) => () => (
  <Page>
    <ExtraBaggageTable page={page} purchase={purchase} />
    <ExtraHandBaggageTable page={page} purchase={purchase} />
    <FlightSection page={page} purchase={purchase} cancelReservation={() => {}} />
    <SeatAndMealTable page={page} purchase={purchase} />
  </Page>
);

export const ChosenFlights = flights('form', allocated);
export const HeldFlights = flights('reserve', held);
export const PaidFlights = flights('paid', flightBasket);
export const ChangedFlights = flights('ticket', changed);
export const ConnectedFlights = flights('ticket', connected);

/** All about a booking's flights, as the results tell it of an offer. */
export function FlightDetails() {
  const [isOpen, setOpen] = useState(false);
  const inputs = { text: useText(), langCode: useSelector(userLanguage), names: useNames() };
  return (
    <>
      <SubmitButtonWhite text="Details" onPress={() => setOpen(true)} />
      <FlightDetailPopup legs={flightItemModel(held, inputs)} isVisible={isOpen} closePopup={() => setOpen(false)} />
    </>
  );
}
