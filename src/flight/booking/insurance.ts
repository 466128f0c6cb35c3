import { type FlightProduct, getBookingValue } from '@/basket/flightBasket';
import { getGroupedSegments } from '@/basket/flights/groups';
import { TravelInsuranceQuote } from '@/basket/insurance/travelOffer';
import type { BasketPassenger } from '@/basket/passenger';
import type { RouteLeg } from '@/basket/routeLegs';
import type { IdentityModel } from '@/basket/travellers/traveller';
import { toUtcMidnight } from '@/core/day';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { queryApi } from '@/core/session';
import { URL_TRAVEL_INSURANCE } from '@/core/settings';
import type { RootState, Thunk } from '@/core/state';
import { COUNTRY_CODE_TR, userLanguage } from '@/core/user';

interface InsuredTrip {
  readonly products: readonly FlightProduct[];
  readonly routeLegs: readonly RouteLeg[];
}
interface InsuranceArgs extends InsuredTrip {
  readonly airports: RootState['StaticData']['airports']['values'];
  readonly langCode: string;
  readonly insured: readonly object[];
}

export function TravelInsuranceRequest({ products, routeLegs, airports, langCode, insured }: InsuranceArgs) {
  const groups = getGroupedSegments(products, routeLegs).filter((group) => group.length);
  const isRound = routeLegs[0]?.SearchTripType === 'RT';
  const outbound = (groups[0] ?? []).map(({ segment }) => segment);
  const inbound = isRound ? (groups.at(-1) ?? []).map(({ segment }) => segment) : [];
  const airport = (code = '') => airports[code.toUpperCase()];
  const city = (code = '') => airport(code)?.CityCode ?? code;
  const last = products.at(-1);
  return {
    BeginDate: outbound[0]?.DepartureDate,
    EndDate: inbound.at(-1)?.ArrivalDate,
    OriginCityCode: city(outbound[0]?.Origin),
    DestinationCityCode: city(outbound.at(-1)?.Destination),
    BookingValue: getBookingValue(products),
    Currency: last?.PriceSummary.Currency ?? '',
    LanguageCode: langCode,
    IsFlightDomestic: last?.IsTurkishDomestic ?? false,
    FlightInformation: [...outbound, ...inbound].map((segment, SegmentNo) => ({
      SegmentNo,
      AirlineCode: segment.MarketingAirline,
      FlightNumber: segment.FlightNo,
      OriginAirportCode: segment.Origin,
      DestinationAirportCode: segment.Destination,
      StartDate: segment.DepartureDate,
      EndDate: segment.ArrivalDate,
      // Without a country, the insurer makes no offer instead of a wrong one
      CoverCountry: airport(segment.Destination)?.CountryCode ?? '',
    })),
    InsuredPassengers: insured,
  };
}
const queryInsurance = (args: InsuranceArgs, header: SecurityHeaderModel) =>
  post(URL_TRAVEL_INSURANCE, header, TravelInsuranceRequest(args), TravelInsuranceQuote);

/** Fails silently: the insurance is optional. */
const getInsurance =
  (
    { products, routeLegs }: InsuredTrip,
    insured: readonly object[],
  ): Thunk<Promise<TravelInsuranceQuote | null | undefined>> =>
  async (dispatch, getState) => {
    const { values: airports } = getState().StaticData.airports;
    const langCode = userLanguage(getState());
    const args = { products, routeLegs, airports, langCode, insured };
    const { data, failure } = await dispatch(queryApi(queryInsurance, args));
    return failure ? undefined : (data ?? null);
  };

/** For travellers in the form. The API expects camelCase here. */
export const getFormInsurance = (basket: InsuredTrip, travellers: readonly IdentityModel[]) =>
  getInsurance(
    basket,
    travellers
      .filter(({ nationality }) => nationality === COUNTRY_CODE_TR)
      .map(({ birthDate, identity, nationality }) => ({
        birthDate: birthDate && toUtcMidnight(birthDate),
        citizenId: identity,
        residency: nationality,
      })),
  );
/** Needs a Turkish citizen number; zeros mean none. */
export const getInsurablePassengers = (passengers: readonly BasketPassenger[]) =>
  passengers.filter(({ CitizenNo }) => CitizenNo && CitizenNo !== '00000000000');
export const getReservationInsurance = (basket: InsuredTrip & { readonly passengers: readonly BasketPassenger[] }) =>
  getInsurance(
    basket,
    getInsurablePassengers(basket.passengers).map((passenger) => ({
      BirthDate: passenger.BirthDate,
      CitizenId: passenger.CitizenNo,
      PassengerType: passenger.Type,
      Residency: passenger.Nationality,
      Gender: passenger.Gender,
      IfContact: passenger.IsContact,
    })),
  );
