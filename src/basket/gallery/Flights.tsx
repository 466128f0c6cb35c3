/*
 * Shows the flight sections of a basket with sample data, at several stages from choice to ticket.
 * One factory pairs a page name with a purchase and yields a component without props. The detail
 * popup has an example of its own, since it needs a button and an open state.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useNames } from '@/refdata/names';
import { SubmitButtonWhite } from '@/ui/TextButton';
import { Palette, Spacing } from '@/ui/theme';
import { flightItemModel } from '../flights/details';
import { ExtraBaggageTable, ExtraHandBaggageTable, SeatAndMealTable } from '../flights/ExtrasTables';
import { FlightDetailPopup } from '../flights/FlightDetailPopup';
import { FlightSection } from '../flights/FlightSection';
import type { FlightPage, FlightPurchase } from '../flights/groups';
import { allocated, changed, connected, held } from './flightPages';
import { flightBasket } from './flightSample';

/**
 * The negative margin equals the padding, so the background grows by that width on both sides
 * while the content keeps its horizontal position.
 */
export const Page = ({ children }: { readonly children: ReactNode }) => (
  <View
    style={{
      gap: Spacing.field,
      marginHorizontal: -Spacing.edge,
      padding: Spacing.edge,
      backgroundColor: Palette.background,
    }}
  >
    {children}
  </View>
);
/**
 * Call it at module level, as below. A call during render would create a new component type each
 * time, and React would remount the sections and lose their expanded state.
 */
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
