/*
 * Connects the deals with the store, the API and the flight search. Requests take currency,
 * language and origin from the state, except that hot deals get their route from the campaign.
 * Callers receive the items, or undefined when no data came, and needn't report failures
 * themselves. A chosen deal ends either in the search form, filled by navigateToSearchCriteria, or
 * in the search criteria, set by searchTrip; both then navigate on.
 */
import type { Day } from '@/core/day';
import { handleApiError } from '@/core/errors';
import { navigate } from '@/core/navigation';
import { queryApi } from '@/core/session';
import type { RootState, Thunk } from '@/core/state';
import { ClientChannel, userCurrency, userLanguage } from '@/core/user';
import { setDepartureDate, setOneWay, setReturnDate } from '@/criteria/flightForm';
import { SET_FLIGHT_SEARCH_CRITERIA } from '@/criteria/flightSearch';
import { AirportAutoCompleteItem } from '@/criteria/places';
import { selectSearchForms } from '@/criteria/searchForm';
import { CabinClass, TripType } from '@/criteria/trip';
import { setDestination, setOrigin } from '../flight/thunks';
import {
  type CheapFlight,
  type DealCampaign,
  getCampaigns,
  getCheapestFlights,
  getHotDeals,
  type HotDeal,
} from './api';

/** The local date at the airport, regardless of the device's time zone. */
export const getDatePart = (time: string): Day => time.slice(0, 10);

/** City code of the form's origin. Undefined until the airports have loaded. */
export const selectOriginCity = (state: RootState) => {
  const { code, isCity } = selectSearchForms(state).flight.originDestination.origin;
  return isCity ? code : state.StaticData.airports.values[code]?.CityCode;
};
/**
 * The origin city can be undefined here; getFlights looks at it before it asks.
 */
const selectDealsArgs = (state: RootState) => ({
  languageCode: userLanguage(state),
  currencyCode: userCurrency(state),
  originCityCode: selectOriginCity(state),
});

export const getFlights = (): Thunk<Promise<readonly CheapFlight[] | undefined>> => async (dispatch, getState) => {
  const args = selectDealsArgs(getState());
  // Undefined without a request means "not yet": the city can still turn up when the airports
  // load. After that, a missing city no longer holds the request back.
  if (!args.originCityCode && !getState().StaticData.airports.isFilled) return;
  const { data, failure } = await dispatch(queryApi(getCheapestFlights, args));
  // Not awaited, so the caller gets its result without waiting for the error handling.
  if (failure) void dispatch(handleApiError(failure, 'getFlights'));
  return data?.flights;
};
export const fetchCampaigns = (): Thunk<Promise<readonly DealCampaign[] | undefined>> => async (dispatch, getState) => {
  const args = { ...selectDealsArgs(getState()), clientChannel: ClientChannel };
  const { data, failure } = await dispatch(queryApi(getCampaigns, args));
  if (failure) void dispatch(handleApiError(failure, 'fetchCampaigns'));
  return data?.campaigns;
};
export const fetchHotDeals =
  ({ Parameters }: DealCampaign): Thunk<Promise<readonly HotDeal[] | undefined>> =>
  async (dispatch, getState) => {
    // No route, no request: the empty list tells this apart from a request that brought no data.
    if (!Parameters) return [];
    const { OriginCityCode: from, DestinationCityCode: to } = Parameters;
    const [currency, language] = [userCurrency(getState()), userLanguage(getState())];
    const { data, failure } = await dispatch(queryApi(getHotDeals, { from, to, currency, language }));
    if (failure) void dispatch(handleApiError(failure, 'fetchHotDeals'));
    return data?.items;
  };

const findCountry =
  (code: string): Thunk<string | undefined> =>
  (_, getState) => {
    const { values } = getState().StaticData.airports;
    // For city codes without an airport. Object.keys would create all lazy entries
    const ofCity = () => Object.getOwnPropertyNames(values).find((one) => values[one]?.CityCode === code) ?? '';
    // Tries the code as an airport first. The scan through ofCity runs only if that finds nothing,
    // and takes the first airport whose CityCode matches.
    return (values[code] ?? values[ofCity()])?.CountryCode;
  };
/**
 * Without a name, the code itself serves as value and label, as for the airports of a hot deal.
 */
const createPlace =
  (code: string, isCity: boolean, value = code): Thunk<AirportAutoCompleteItem> =>
  (dispatch) =>
    AirportAutoCompleteItem({ code, isCity, value, label: value, country: dispatch(findCountry(code)) });

/** Fills the search form with a cheap flight and opens it. */
export const navigateToSearchCriteria =
  (flight: CheapFlight): Thunk =>
  (dispatch, getState) => {
    // The inner dispatch returns the finished place, the outer one puts it into the form.
    dispatch(setOrigin(dispatch(createPlace(flight.OriginCityCode, true, flight.OriginCityName))));
    dispatch(setDestination(dispatch(createPlace(flight.DestinationCityCode, true, flight.DestinationCityName))));
    dispatch(setOneWay());
    const day = getDatePart(flight.OutgoingDepartureDate);
    dispatch(setDepartureDate(day));
    // Keeps the return from lying before the departure. The state is read afresh, after the
    // updates above, and the year-first texts compare like dates: a return on 2026-07-01 becomes
    // 2026-07-04 for a departure on that day, but one on 2026-07-09 is kept.
    if (selectSearchForms(getState()).flight.date.return < day) dispatch(setReturnDate(day));
    dispatch(navigate('SearchForm'));
  };

interface TripSearch {
  readonly origin: AirportAutoCompleteItem;
  readonly destination: AirportAutoCompleteItem;
  readonly departure: Day;
  /** Absent: one way. */
  readonly back?: Day;
  readonly refundable?: boolean;
}
/** Searches for one adult in economy. The form is unchanged. */
export const searchTrip =
  ({ origin, destination, departure, back, refundable = false }: TripSearch): Thunk =>
  (dispatch) => {
    // The presence of back alone decides the trip type. A one-way search still gets a return date,
    // equal to its departure.
    dispatch(
      SET_FLIGHT_SEARCH_CRITERIA({
        tripType: {
          oneWay: { type: TripType.OneWay, isSelected: !back },
          roundTrip: { type: TripType.RoundTrip, isSelected: !!back },
        },
        originDestination: { origin, destination, history: [] },
        date: { departure, return: back ?? departure },
        preferences: {
          passengerAndClass: { paxes: { 0: 1 }, cabin: CabinClass.Economy.desc },
          nonStop: false,
          refundable,
        },
        campaign: { code: '' },
      }),
    );
    // Comes after the criteria are set, so they are in place when the navigation starts.
    dispatch(navigate('Flight'));
  };
/**
 * Leaves out back, which makes the search one way, and marks both places as airports rather than
 * cities.
 */
export const navigateToFlighSearchScene =
  ({ Origin, Destination, OutboundDepartureDate, IsRefundable }: HotDeal): Thunk =>
  (dispatch) =>
    dispatch(
      searchTrip({
        origin: dispatch(createPlace(Origin.AirportCode, false)),
        destination: dispatch(createPlace(Destination.AirportCode, false)),
        departure: getDatePart(OutboundDepartureDate),
        refundable: IsRefundable,
      }),
    );
