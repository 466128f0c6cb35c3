import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import { isDomestic } from '@/criteria/places';
import { type FlightOffer, getReturns, type SearchResults } from '../searchResults';

/** Whether both directions are chosen together; until the results tell, those abroad are taken to be. */
export const isCombined = ({ tripType, originDestination }: FlightSearchCriteria, results: SearchResults | null) => {
  if (results) return results.isBundle && results.isRoundTrip;
  return tripType.roundTrip.isSelected && !isDomestic(originDestination);
};

/** The offers to choose from now: combined ones, the returns of a chosen departure, or the departures. */
export const sourceList = (results: SearchResults, chosenDeparture: FlightOffer | null): readonly FlightOffer[] => {
  if (results.isBundle) return results.bundles;
  return results.isRoundTrip && chosenDeparture ? getReturns(results, chosenDeparture) : results.departures;
};

const sponsorPlace = 4;
/** Sponsored offers come first, except that the first of them stands fifth. */
export const placeSponsors = (offers: readonly FlightOffer[]): readonly FlightOffer[] => {
  const sponsored = offers.filter(({ allocateUrl }) => allocateUrl);
  if (!sponsored.length) return offers;
  const [first, ...others] = sponsored;
  const rest = [...others, ...offers.filter(({ allocateUrl }) => !allocateUrl)];
  return rest.toSpliced(sponsorPlace, 0, first!);
};
