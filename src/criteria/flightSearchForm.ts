/*
 * Converts the stored criteria into a search request: one leg for a one-way trip, and a second
 * with the places swapped for a round trip. The legs depend on the `roundTrip` flag but the
 * `TripType` id on `oneWay`, so exactly one of them must be set for the two to agree. A cabin
 * without a matching `desc` gives an undefined `CabinClass`.
 */
import { type Day, toSearchDate } from '@/core/day';
import type { FlightSearchCriteria } from './flightSearch';
import { getCabinClassWithDesc } from './trip';

/** The search criteria in the format of the API; also sent with a booking. */
export const getSearchForm = (criteria: FlightSearchCriteria) => {
  const { originDestination, date, tripType, preferences, campaign } = criteria;
  const { origin, destination } = originDestination;
  const leg = (from: typeof origin, to: typeof origin, day: Day) => ({
    Origin: from.code,
    OriginIsCity: from.isCity,
    Destination: to.code,
    DestinationIsCity: to.isCity,
    DepartureDay: toSearchDate(day),
  });
  // The airlines of both directions become one list without duplicates: ['A', 'B'] and ['B', 'C']
  // give ['A', 'B', 'C']. Without a restriction, the `IncludedAirlines` key is absent.
  const { includedAirlines: only } = preferences;
  return {
    Legs: [
      leg(origin, destination, date.departure),
      ...(tripType.roundTrip.isSelected ? [leg(destination, origin, date.return)] : []),
    ],
    // Integer keys come in ascending order
    Paxes: Object.entries(preferences.passengerAndClass.paxes).map(([Type, Count]) => ({ Type, Count })),
    Preferences: {
      CabinClass: getCabinClassWithDesc(preferences.passengerAndClass.cabin)?.id,
      OnlyDirects: preferences.nonStop,
      OnlyRefundables: preferences.refundable,
      ...(only && { IncludedAirlines: [...new Set([...only.departure, ...(only.return ?? [])])] }),
    },
    TripType: (tripType.oneWay.isSelected ? tripType.oneWay : tripType.roundTrip).type.id,
    CampaignCode: campaign.code,
    IncludeZelviFlights: true,
  };
};
