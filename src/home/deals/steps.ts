/*
 * Loads deals for the user's currency and language, and turns a chosen deal into a search. The
 * three loaders report a failure to handleApiError and resolve to undefined when no data came.
 * From there two paths lead on: a cheap flight is written into the search form, which is then
 * opened, while a hot deal goes through searchTrip, which sets the search criteria directly and
 * leaves the form alone.
 */
import type { Day } from '@/core/day';
import { handleApiError } from '@/core/errors';
import { navigate } from '@/core/navigation';
import { API_CALL } from '@/core/session';
import type { RootState, Step } from '@/core/state';
import { ClientChannel, userCurrency, userLanguage } from '@/core/user';
import { setDepartureDate, setOneWay, setReturnDate } from '@/criteria/flightForm';
import { SET_FLIGHT_SEARCH_CRITERIA } from '@/criteria/flightSearch';
import { AirportAutoCompleteItem } from '@/criteria/places';
import { selectForm } from '@/criteria/searchForm';
import { CabinClass, TripType } from '@/criteria/trip';
import { setDestination, setOrigin } from '../flight/steps';
import {
  type CheapFlight,
  type DealCampaign,
  getCampaigns,
  getCheapestFlights,
  getHotDeals,
  type HotDeal,
} from './calls';

/** The day that stands in a time: the airport's own, wherever the traveller is. */
export const dayWritten = (time: string): Day => time.slice(0, 10);

/** The city of the form's origin; unknown until the list of airports is there. */
export const originCity = (state: RootState) => {
  const { code, isCity } = selectForm(state).flight.originDestination.origin;
  // A city code is used as it is; an airport code is looked up in the list for its city.
  return isCity ? code : state.StaticData.airports.values[code]?.CityCode;
};
const asked = (state: RootState) => ({
  languageCode: userLanguage(state),
  currencyCode: userCurrency(state),
  originCityCode: originCity(state),
});

export const getFlights = (): Step<Promise<readonly CheapFlight[] | undefined>> => async (dispatch, getState) => {
  const question = asked(getState());
  // With no city and an unfilled list it's too early to ask. Once the list is filled, the request
  // goes out even if the city is still unknown.
  if (!question.originCityCode && !getState().StaticData.airports.isFilled) return;
  const { data, failure } = await dispatch(API_CALL(getCheapestFlights, question));
  if (failure) void dispatch(handleApiError(failure, 'getFlights'));
  return data?.flights;
};
export const loadCampaigns = (): Step<Promise<readonly DealCampaign[] | undefined>> => async (dispatch, getState) => {
  const question = { ...asked(getState()), clientChannel: ClientChannel };
  const { data, failure } = await dispatch(API_CALL(getCampaigns, question));
  if (failure) void dispatch(handleApiError(failure, 'loadCampaigns'));
  return data?.campaigns;
};
export const loadHotDeals =
  ({ Parameters }: DealCampaign): Step<Promise<readonly HotDeal[] | undefined>> =>
  async (dispatch, getState) => {
    // An empty list means there was nothing to ask for, as opposed to undefined, when a request
    // brought no data.
    if (!Parameters) return [];
    const { OriginCityCode: from, DestinationCityCode: to } = Parameters;
    const [currency, language] = [userCurrency(getState()), userLanguage(getState())];
    const { data, failure } = await dispatch(API_CALL(getHotDeals, { from, to, currency, language }));
    if (failure) void dispatch(handleApiError(failure, 'loadHotDeals'));
    return data?.items;
  };

const countryOf =
  (code: string): Step<string | undefined> =>
  (_, getState) => {
    const { values } = getState().StaticData.airports;
    // A city without an airport of the same code; unlike Object.keys this makes no entries
    const ofCity = () => Object.getOwnPropertyNames(values).find((one) => values[one]?.CityCode === code) ?? '';
    // The code may be an airport's or a city's. A direct hit wins; only without one are the
    // entries scanned for an airport of that city.
    return (values[code] ?? values[ofCity()])?.CountryCode;
  };
/**
 * The name becomes both value and label. The country is derived from the airport list and can be
 * undefined.
 */
const place =
  (code: string, isCity: boolean, value = ''): Step<AirportAutoCompleteItem> =>
  (dispatch) =>
    AirportAutoCompleteItem({ code, isCity, value, label: value, country: dispatch(countryOf(code)) });

/** Fills the search form with a cheap flight and opens it. */
export const navigateToSearchCriteria =
  (flight: CheapFlight): Step =>
  (dispatch, getState) => {
    dispatch(setOrigin(dispatch(place(flight.OriginCityCode, true, flight.OriginCityName))));
    dispatch(setDestination(dispatch(place(flight.DestinationCityCode, true, flight.DestinationCityName))));
    dispatch(setOneWay());
    const day = dayWritten(flight.OutgoingDepartureDate);
    dispatch(setDepartureDate(day));
    // getState is called again to see the form after the steps above. Days are written year first,
    // so < orders them by date: for a departure on 2026-06-05, a return on 2026-06-03 moves to the
    // 5th, while one on 2026-06-10 stays.
    if (selectForm(getState()).flight.date.return < day) dispatch(setReturnDate(day));
    dispatch(navigate('SearchForm'));
  };

interface Trip {
  readonly origin: AirportAutoCompleteItem;
  readonly destination: AirportAutoCompleteItem;
  readonly departure: Day;
  /** None: one way. */
  readonly back?: Day;
  readonly refundable?: boolean;
}
/** Searches for one adult in economy; the form stays as it is. */
export const searchTrip =
  ({ origin, destination, departure, back, refundable = false }: Trip): Step =>
  (dispatch) => {
    // Without back, one way is selected and the return date repeats the departure, so date.return
    // is filled in both cases.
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
    dispatch(navigate('Flight'));
  };
/**
 * The codes are airports', not cities', and no back is passed, so this is a one-way search.
 */
export const navigateToFlighSearchScene =
  ({ Origin, Destination, OutboundDepartureDate, IsRefundable }: HotDeal): Step =>
  (dispatch) =>
    dispatch(
      searchTrip({
        origin: dispatch(place(Origin.AirportCode, false)),
        destination: dispatch(place(Destination.AirportCode, false)),
        departure: dayWritten(OutboundDepartureDate),
        refundable: IsRefundable,
      }),
    );
