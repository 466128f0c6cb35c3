import { ChangedFlights, ChosenFlights, ConnectedFlights, FlightDetails, HeldFlights, PaidFlights } from './Flights';
import { BusForms, FlightForms, NineTravellers } from './Forms';
import { Bought, Prices } from './Prices';
import { Buses, Stays } from './Trips';

/** Booking forms and sections with sample data, for the gallery. */
export const sections = {
  FlightForms,
  BusForms,
  NineTravellers,
  ChosenFlights,
  HeldFlights,
  PaidFlights,
  ChangedFlights,
  ConnectedFlights,
  FlightDetails,
  Buses,
  Stays,
  Prices,
  Bought,
};
