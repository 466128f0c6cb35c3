import { BusForms, FlightForms, NineTravellers } from './Forms';

/** Every form and section of a booking with sample replies, for the gallery page. */
export const sections = { FlightForms, BusForms, NineTravellers };
