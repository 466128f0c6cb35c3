import type { BasketPassenger, FlightProduct } from '@/basket/flightBasket';
import { getGroupedSegments } from '@/basket/flights/groups';
import type { TravelInsuranceQuote } from '@/basket/insurance/travelOffer';
import type { RouteLeg } from '@/basket/routeLegs';
import { midnight } from '@/basket/travellers/sent';
import type { IdentityModel } from '@/basket/travellers/traveller';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { ask } from '@/core/session';
import { URL_TRAVEL_INSURANCE } from '@/core/settings';
import type { RootState, Step } from '@/core/state';
import { COUNTRY_CODE_TR, userLanguage } from '@/core/user';
import { round } from '@/refdata/money';

interface Insured {
  readonly products: readonly FlightProduct[];
  readonly routeLegs: readonly RouteLeg[];
}
interface Asked extends Insured {
  readonly airports: RootState['StaticData']['airports']['values'];
  readonly langCode: string;
  readonly insured: readonly object[];
}

/** The trip as the insurer reads it. */
export function TravelInsuranceRequest({ products, routeLegs, airports, langCode, insured }: Asked) {
  const groups = getGroupedSegments(products, routeLegs).filter((group) => group.length);
  const isRound = routeLegs[0]?.SearchTripType === 'RT';
  const there = (groups[0] ?? []).map(({ segment }) => segment);
  const back = isRound ? (groups.at(-1) ?? []).map(({ segment }) => segment) : [];
  const airport = (code = '') => airports[code.toUpperCase()];
  const city = (code = '') => airport(code)?.CityCode ?? code;
  const last = products.at(-1);
  return {
    BeginDate: there[0]?.DepartureDate,
    EndDate: back.at(-1)?.ArrivalDate,
    OriginCityCode: city(there[0]?.Origin),
    DestinationCityCode: city(there.at(-1)?.Destination),
    BookingValue: round(products.reduce((sum, { PriceSummary }) => sum + (PriceSummary.TotalFare ?? 0), 0)),
    Currency: last?.PriceSummary.Currency ?? '',
    LanguageCode: langCode,
    IsFlightDomestic: last?.IsTurkishDomestic ?? false,
    FlightInformation: [...there, ...back].map((segment, SegmentNo) => ({
      SegmentNo,
      AirlineCode: segment.MarketingAirline,
      FlightNumber: segment.FlightNo,
      OriginAirportCode: segment.Origin,
      DestinationAirportCode: segment.Destination,
      StartDate: segment.DepartureDate,
      EndDate: segment.ArrivalDate,
      // Without a country the insurer offers nothing, rather than the wrong cover
      CoverCountry: airport(segment.Destination)?.CountryCode ?? '',
    })),
    InsuredPassengers: insured,
  };
}
export const queryInsurance = (asked: Asked, header: SecurityHeaderModel) =>
  post(URL_TRAVEL_INSURANCE, header, TravelInsuranceRequest(asked), (body?: TravelInsuranceQuote) => body);

/** Nobody waits for an offer: when none comes there is none. */
const getInsurance =
  (
    { products, routeLegs }: Insured,
    insured: readonly object[],
  ): Step<Promise<TravelInsuranceQuote | null | undefined>> =>
  async (dispatch, getState) => {
    const { values: airports } = getState().StaticData.airports;
    const langCode = userLanguage(getState());
    const asked = { products, routeLegs, airports, langCode, insured };
    const { data, failure } = await dispatch(ask(queryInsurance, asked));
    return failure ? undefined : (data ?? null);
  };

/** For those in the form; the server reads small letters here. */
export const insuranceForForm = (basket: Insured, travellers: readonly IdentityModel[]) =>
  getInsurance(
    basket,
    travellers
      .filter(({ nationality }) => nationality === COUNTRY_CODE_TR)
      .map(({ birthDate, identity, nationality }) => ({
        birthDate: birthDate && midnight(birthDate),
        citizenId: identity,
        residency: nationality,
      })),
  );
/** Who has a Turkish citizen number: zeros stand for none. */
export const insurableOf = (passengers: readonly BasketPassenger[]) =>
  passengers.filter(({ CitizenNo }) => CitizenNo && CitizenNo !== '00000000000');
export const insuranceForReservation = (basket: Insured & { readonly passengers: readonly BasketPassenger[] }) =>
  getInsurance(
    basket,
    insurableOf(basket.passengers).map((passenger) => ({
      BirthDate: passenger.BirthDate,
      CitizenId: passenger.CitizenNo,
      PassengerType: passenger.Type,
      Residency: passenger.Nationality,
      Gender: passenger.Gender,
      IfContact: passenger.IsContact,
    })),
  );
