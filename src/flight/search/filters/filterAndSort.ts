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
/** Whether the traveller is choosing the way back. */
const isReturnList = ({ searchResults, chosenDeparture }: FilterInputs) =>
  searchResults.isRoundTrip && !!chosenDeparture;

export function filterFlights(offers: readonly FlightOffer[], inputs: FilterInputs): readonly FlightOffer[] {
  const { filterAirline, filterAirport, filterPrice, filterTransfer, filterTime } = inputs.filterModel;
  const isReturn = isReturnList(inputs);
  let left = applyAirlineFilter(offers, filterAirline);
  left = applyAirportFilter(left, filterAirport);
  left = applyPriceFilter(left, filterPrice, isReturn ? inputs.searchResults.returns : undefined);
  left = applyTransferFilter(left, filterTransfer);
  return applyTimeFilter(left, filterTime, isReturn);
}

/** The offers as the traveller wants to see them. It only computes: who shows them asks what to do when none is left. */
export const filterAndSortFlights = (offers: readonly FlightOffer[], inputs: FilterInputs & SortInputs) =>
  sortFlights(filterFlights(offers, inputs), inputs, isReturnList(inputs));
