/*
 * Runs offers through five filters and then sorts them. Each filter gets what the previous one
 * left, so an offer must pass them all. isReturnList tells whether return flights are being
 * listed, which switches the price filter, the time filter and the sort to the return side.
 */
import type { FlightOffer, SearchResults } from '../searchResults';
import type { FlightFilter } from '../slice';
import { type SortInputs, sortFlights } from '../sort';
import { applyAirlineFilter } from './airline';
import { applyAirportFilter } from './airport';
import { applyPriceFilter } from './price';
import { applyTimeFilter } from './time';
import { applyTransferFilter } from './transfer';

interface FilterInputs {
  readonly searchResults: SearchResults;
  readonly chosenDeparture: FlightOffer | null;
  readonly filterModel: FlightFilter;
}
const isReturnList = ({ searchResults, chosenDeparture }: FilterInputs) =>
  searchResults.isRoundTrip && !!chosenDeparture;

export function filterFlights(offers: readonly FlightOffer[], inputs: FilterInputs): readonly FlightOffer[] {
  const { filterAirline, filterAirport, filterPrice, filterTransfer, filterTime } = inputs.filterModel;
  const isReturn = isReturnList(inputs);
  let remaining = applyAirlineFilter(offers, filterAirline);
  remaining = applyAirportFilter(remaining, filterAirport);
  // Offers in a return list can carry a discounted price, so the price filter also gets the
  // returns as the search found them.
  remaining = applyPriceFilter(remaining, filterPrice, isReturn ? inputs.searchResults.returns : undefined);
  remaining = applyTransferFilter(remaining, filterTransfer);
  return applyTimeFilter(remaining, filterTime, isReturn);
}

export const filterAndSortFlights = (offers: readonly FlightOffer[], inputs: FilterInputs & SortInputs) =>
  sortFlights(filterFlights(offers, inputs), inputs, isReturnList(inputs));
