import { type SearchReply, SearchResults } from '@/basket/searchResults';
import type { Day } from '@/core/day';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_FLIGHT_SEARCH } from '@/core/settings';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import { getCabinClassWithDesc } from '@/criteria/trip';

const dayText = (day: Day) => day.replaceAll('-', '.');

/** The search as the server reads it; the booking sends it again beside the chosen flights. */
export const getSearchForm = (criteria: FlightSearchCriteria) => {
  const { originDestination, date, tripType, preferences, campaign } = criteria;
  const { origin, destination } = originDestination;
  const leg = (from: typeof origin, to: typeof origin, day: Day) => ({
    Origin: from.code,
    OriginIsCity: from.isCity,
    Destination: to.code,
    DestinationIsCity: to.isCity,
    DepartureDay: dayText(day),
  });
  const { includedAirlines: only } = preferences;
  return {
    Legs: [
      leg(origin, destination, date.departure),
      ...(tripType.roundTrip.isSelected ? [leg(destination, origin, date.return)] : []),
    ],
    // Objects hold number keys in rising order
    Paxes: Object.entries(preferences.passengerAndClass.paxes).map(([Type, Count]) => ({ Type, Count })),
    Preferences: {
      CabinClass: getCabinClassWithDesc(preferences.passengerAndClass.cabin)?.id,
      OnlyDirects: preferences.nonStop,
      OnlyRefundables: preferences.refundable,
      ...(only && { IncludedAirlines: [...new Set([...only.departure, ...(only.return ?? [])])] }),
    },
    TripType: (tripType.oneWay.isSelected ? tripType.oneWay : tripType.roundTrip).type.id,
    CampaignCode: campaign?.code ?? '',
    IncludeZelviFlights: true,
  };
};

export const flightSearch = (
  { searchCriteria }: { readonly searchCriteria: FlightSearchCriteria },
  header: SecurityHeaderModel,
) => {
  const SearchForm = getSearchForm(searchCriteria);
  // Prices of each passenger type only where there are several
  const ResponseMask = { FlightLegMask: SearchForm.Paxes.length === 1 ? 41 : 45 };
  const read = (body?: SearchReply) => ({ results: SearchResults(body, searchCriteria) });
  return post(URL_FLIGHT_SEARCH, header, { SearchForm, ResponseMask }, read, { patience: 60_000 });
};
