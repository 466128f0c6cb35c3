import { type BusProduct, BusProducts } from '@/basket/bus/busBasket';
import { getBookingValue } from '@/basket/flightBasket';
import { TravelInsuranceQuote } from '@/basket/insurance/travelOffer';
import type { ContactModel, IdentityModel } from '@/basket/travellers/traveller';
import { toUtcMidnight } from '@/core/day';
import { normalizeEmail } from '@/core/email';
import { type Id, id, record } from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import {
  URL_APPLY_BUS_DISCOUNT_WITH_CAMPAIGN_CODE,
  URL_BUS_PREBOOKING,
  URL_BUS_TRAVEL_INSURANCE,
  URL_REMOVE_BUS_DISCOUNT_WITH_CAMPAIGN_CODE,
  URL_VALIDATE_BUS_CAMPAIGN_CODE,
} from '@/core/settings';
import { COUNTRY_CODE_TR } from '@/core/user';
import { discountCalls } from '@/payment/discountCalls';

type Products = readonly BusProduct[];

interface InsuranceArgs {
  readonly products: Products;
  readonly travellers: readonly IdentityModel[];
  readonly langCode: string;
}
/** Only for Turkish travellers. */
export const queryTravelInsurance = (
  { products, travellers, langCode }: InsuranceArgs,
  header: SecurityHeaderModel,
) => {
  const [segment] = products[0]?.Segments ?? [];
  const body = {
    BeginDate: segment?.DepartureTime,
    EndDate: null,
    OriginCityCode: segment?.OriginCityCode,
    DestinationCityCode: segment?.DestinationCityCode,
    BookingValue: getBookingValue(products),
    Currency: products.at(-1)?.PriceSummary.Currency,
    LanguageCode: langCode,
    FlightInformation: null,
    InsuredPassengers: travellers
      .filter(({ nationality }) => nationality === COUNTRY_CODE_TR)
      .map(({ birthDate, identity, nationality, gender }) => ({
        BirthDate: birthDate ? toUtcMidnight(birthDate) : null,
        CitizenId: identity,
        PassengerType: 0,
        Residency: nationality,
        Gender: gender,
        IfContact: 0,
      })),
  };
  return post(URL_BUS_TRAVEL_INSURANCE, header, body, TravelInsuranceQuote);
};

interface PrebookingArgs {
  readonly basketId: Id;
  readonly products: Products;
  readonly travellers: readonly IdentityModel[];
  readonly contact: ContactModel;
  readonly langCode: string;
  readonly currency: string;
  readonly isRefundInsuranceSelected: boolean;
  /** Null if there was no offer. */
  readonly isTravelInsuranceSelected: boolean | null;
  /** With a plus sign: "+90". */
  readonly callingCode: (country: string) => string | undefined;
}
const noCitizenNo = '00000000000';
const createPassenger = (traveller: IdentityModel, SequenceNo: number, booking: PrebookingArgs) => {
  const { nationality, identity, birthDate, passportDate, tickets } = traveller;
  const citizenNo = booking.callingCode(nationality) === '+90' ? identity : noCitizenNo;
  const { zipCode, phone, email } = booking.contact;
  return {
    ...(!SequenceNo && {
      IsContact: true,
      IfContact: true,
      Email: normalizeEmail(email),
      Phone: `${zipCode}-${phone}`,
    }),
    SequenceNo,
    BirthDate: birthDate ? toUtcMidnight(birthDate) : null,
    Citizenship: { CitizenNo: citizenNo, CitizenType: nationality === COUNTRY_CODE_TR ? 1 : 0 },
    IdentityNo: citizenNo,
    DestinationAddress: '',
    Nationality: nationality,
    // Spelled as in the API
    PasportCountryCode: nationality,
    FirstName: traveller.name,
    LastName: traveller.surname,
    MiddleName: '',
    Gender: tickets[0]?.seatGender === 1 ? 0 : 1,
    Type: traveller.paxType,
    IsRefundInsuranceSelected: booking.isRefundInsuranceSelected,
    PassportNo: traveller.passportNo,
    PassportExpireDate: passportDate ? toUtcMidnight(passportDate) : null,
    HasIndefinitePassport: traveller.isPassportDateNoLimit,
    // Unused, but the server requires it
    HesCode: '1111111111',
    SeatReference: tickets[0]?.seatReference,
    PassengerSeat: tickets[0]?.seatNumber,
  };
};
export interface PrebookingResult {
  readonly basketId: Id;
  readonly products: Products;
}
const PrebookingResponse = record({ BasketId: id, Products: BusProducts });
/** Sends the passengers with their seats, and the contact. */
export const prebooking = (booking: PrebookingArgs, header: SecurityHeaderModel) => {
  const { basketId, products, travellers } = booking;
  const body = {
    LanguageCode: booking.langCode,
    BasketId: basketId,
    Currency: booking.currency,
    SendNotification: false,
    IncludeCIPService: false,
    InsuranceSelected: booking.isTravelInsuranceSelected,
    Passengers: travellers.map((traveller, place) => createPassenger(traveller, place, booking)),
    SelectedBusTrips: products.map(({ Id }, trip) => ({
      BusTripProductId: Id,
      PassengerTickets: travellers.map(({ tickets }, PassengerSequenceNo) => ({
        TicketId: tickets[trip]?.ticketId,
        PassengerSequenceNo,
      })),
    })),
  };
  return post(URL_BUS_PREBOOKING, header, body, (reply): PrebookingResult => {
    const { BasketId = basketId, Products = [] } = PrebookingResponse(reply) ?? {};
    return { basketId: BasketId, products: Products.length ? Products : products };
  });
};

export const validateBusCampaignCode = (
  { campaignCode }: { readonly campaignCode: string },
  header: SecurityHeaderModel,
) => post(URL_VALIDATE_BUS_CAMPAIGN_CODE, header, { CampaignCode: campaignCode });
export const { apply: applyBusDiscountWithCampaignCode, remove: removeBusDiscountWithCampaignCode } = discountCalls(
  URL_APPLY_BUS_DISCOUNT_WITH_CAMPAIGN_CODE,
  URL_REMOVE_BUS_DISCOUNT_WITH_CAMPAIGN_CODE,
);
