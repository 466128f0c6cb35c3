import { BusCompany } from '@/basket/bus/company';
import { parseLocalTime } from '@/core/day';
import {
  amount,
  boolean,
  id,
  isoCode,
  list,
  localTime,
  number,
  plainText,
  record,
  required,
  string,
  transform,
  unknown,
  type ValueOf,
  withDefault,
} from '@/core/reply';

// Fields keep the names of the API.

const Location = record({ Id: id, Name: plainText });
const Amenity = record({
  /** Bit flag in the amenity table. */
  Id: required(number),
  Text: plainText,
});
const Vehicle = record({
  /** "2+1" */
  SeatingType: string,
  SeatAmenitiesList: withDefault(list(Amenity), []),
  GeneralAmenitiesList: withDefault(list(Amenity), []),
});
export type Vehicle = ValueOf<typeof Vehicle>;
const busFields = {
  /** Identifies the trip in later requests. */
  Reference: required(id),
  BusCompany,
  Vehicle: withDefault(Vehicle, { SeatAmenitiesList: [], GeneralAmenitiesList: [] }),
};
const Bus = record(busFields);
/** A bus of a connection. */
export type Bus = ValueOf<typeof Bus>;

const tripFields = record({
  ...busFields,
  /** Local time. */
  DepartureTime: required(localTime),
  /** Where the traveller gets on and off. */
  PickupLocation: Location,
  DropOffLocation: Location,
  /** In minutes. */
  TripDuration: record({ MinDuration: number, MaxDuration: number }),
  CancellationPolicy: record({ IsAllowed: boolean, MinutesBeforeTrip: number }),
  Stopovers: withDefault(list(record({ Name: required(plainText), Time: withDefault(localTime, '') })), []),
  PaxPrices: required(list(record({ Total: required(amount), Currency: required(isoCode), LoyaltyPoint: amount }))),
  /** Departs in the night after the searched day. The seat allocation returns it. */
  IsNextNight: unknown,
  /** Two buses with a guaranteed connection. */
  IsZelviTrip: boolean,
  /** The buses of a connection, in order. */
  SubBusTrips: withDefault(list(Bus), []),
});
/** Absent without a price, since it couldn't be booked. */
export const BusTrip = transform(tripFields, ({ PaxPrices: [price], ...trip }) => {
  if (!price) return;
  const start = parseLocalTime(trip.DepartureTime);
  return {
    ...trip,
    /** Local time in milliseconds, as if it were UTC. */
    DepartureDateCal: start,
    ArrivalDateCal: start + (trip.TripDuration?.MinDuration ?? 0) * 60_000,
    /** For one traveller. */
    Price: price.Total,
    Currency: price.Currency,
    LoyaltyPoint: price.LoyaltyPoint ?? 0,
  };
});
export type BusTrip = ValueOf<typeof BusTrip>;

/** A connection's buses, or the trip itself. */
export const getBuses = (trip: BusTrip): readonly Bus[] =>
  trip.SubBusTrips.length > 1 ? trip.SubBusTrips.slice(0, 2) : [trip];

/** "08:30" */
export const getHourText = ({ DepartureTime }: Pick<BusTrip, 'DepartureTime'>) => DepartureTime.slice(11, 16);
/** "Dudullu - AŞTİ", without missing names. */
export const formatStops = ({ PickupLocation, DropOffLocation }: Pick<BusTrip, 'PickupLocation' | 'DropOffLocation'>) =>
  [PickupLocation?.Name, DropOffLocation?.Name].filter(Boolean).join(' - ');
/** The minutes between two buses, assuming the latest arrival of the first. */
export function getTransferMinutes(
  { DepartureDateCal, TripDuration }: Pick<BusTrip, 'DepartureDateCal' | 'TripDuration'>,
  next: Pick<BusTrip, 'DepartureDateCal'>,
) {
  const duration = TripDuration?.MaxDuration || TripDuration?.MinDuration || 0;
  return Math.max(0, Math.floor((next.DepartureDateCal - DepartureDateCal) / 60_000) - duration);
}

const SearchResponse = record({
  Reference: withDefault(id, ''),
  /** The first list has the trips. */
  Legs: withDefault(list(list((trip) => BusTrip(trip) ?? null)), []),
});
export const BusSearchResult = transform(SearchResponse, ({ Reference, Legs: [entries = []] }) => {
  const trips = entries.filter((trip) => trip !== null);
  // Unreadable trips aren't an empty result
  if (entries.length && !trips.length) return;
  return {
    /** Identifies the search in later requests. */
    Reference,
    Trips: trips.filter(({ Price }) => Price > 0),
  };
});
export type BusSearchResult = ValueOf<typeof BusSearchResult>;
