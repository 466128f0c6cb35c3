import { ChangedFlights, ChosenFlights, ConnectedFlights, FlightDetails, HeldFlights, PaidFlights } from './Flights';
import { BusForms, FlightForms, NineTravellers } from './Forms';
import { Bought, Prices } from './Prices';
import { Buses, Stays } from './Trips';

/** Every form and section of a booking with sample replies, for the gallery page. */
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
