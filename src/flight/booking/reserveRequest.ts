/*
 * Turns the data of the passenger form into the body of a reservation request.
 * FlightReserveRequest maps the travellers through Passenger, which is given a position instead of
 * a traveller, since the position decides who carries the contact data and which baggage ids are
 * looked up. Package choices are resolved against the offers here. Nothing is stored or sent:
 * settings and lookups such as the calling code come in through the context.
 */
import type { TravelInsuranceModel } from '@/basket/insurance/travelOffer';
import type { ContactModel, IdentityModel } from '@/basket/travellers/traveller';
import { toUtcMidnight } from '@/core/day';
import type { Lookup } from '@/core/dictionary';
import { normalizeEmail } from '@/core/email';
import type { Id } from '@/core/reply';
import { COUNTRY_CODE_TR } from '@/core/user';
import type { Money } from '@/refdata/money';
import { type Choices, getBaggageOptionIds, getPackageIndex, type Offers } from './choices';
import { PackageItem } from './packages';

/** The data of the passenger form. */
export interface Booking {
  readonly basketId: Id;
  /**
   * The order counts: baggage is looked up by position, so travellers must not be reordered apart
   * from the choices.
   */
  readonly travellers: readonly IdentityModel[];
  readonly contact: ContactModel;
  readonly isMailingAccepted: boolean;
  readonly offers: Offers;
  readonly choices: Choices;
  /** Airline of the mile cards, if any. */
  readonly mileAirline?: string;
  readonly isRefundInsuranceSelected: boolean;
  /** Null without an offer. */
  readonly isTravelInsuranceSelected: boolean | null;
  readonly travelOffer?: TravelInsuranceModel;
  /** The price shown, without insurance. */
  readonly fare?: Money;
  /** Hold only; the details are sent by e-mail. */
  readonly sendNotification: boolean;
}
/**
 * What the request needs besides the form. The whole object is also handed to PackageItem, so a
 * field that Passenger doesn't read itself may still be needed.
 */
interface RequestContext {
  readonly text: Lookup;
  readonly convert: (money: Money) => Money | undefined;
  readonly callingCode: (country: string) => string | undefined;
  readonly langCode: string;
  readonly currency: string;
  readonly isModification: boolean;
}

const Passenger = (booking: Booking, at: number, context: RequestContext) => {
  const { contact, offers, choices, mileAirline } = booking;
  // The assertion holds because the position comes from mapping over this same array.
  const traveller = booking.travellers[at]!;
  // The mile card is sent only if an airline is known and the number has exactly 11 characters.
  // With 10 or 12 the card list is empty and no error is raised.
  const { nationality, mileNumber, passportDate } = traveller;
  // Direction 0 is the outbound flight and 1 the return. Without a package list, or without a
  // package at the chosen index, the result is null, so a booking with no return list sends null
  // for the return package.
  const getPackageItem = (direction: 0 | 1) => {
    const list = offers.packageLists[direction];
    const fare = list?.packages[getPackageIndex(offers, choices, direction)];
    return list && fare ? PackageItem(list, fare, context) : null;
  };
  return {
    ...(at === 0 && {
      IsContact: true,
      Email: normalizeEmail(contact.email),
      Phone: `${contact.zipCode}-${contact.phone}`,
    }),
    BirthDate: traveller.birthDate && toUtcMidnight(traveller.birthDate),
    Citizenship: {
      CitizenNo: context.callingCode(nationality) === '+90' ? traveller.identity : '00000000000',
      CitizenType: nationality === COUNTRY_CODE_TR ? 1 : 0,
    },
    DestinationAddress: '',
    Nationality: nationality,
    FirstName: traveller.name,
    LastName: traveller.surname,
    MiddleName: '',
    Gender: traveller.gender,
    Type: traveller.paxType,
    IsRefundInsuranceSelected: booking.isRefundInsuranceSelected,
    PassportNo: traveller.passportNo,
    PassportExpireDate: passportDate && toUtcMidnight(passportDate),
    HasIndefinitePassport: traveller.isPassportDateNoLimit,
    SelectedFlightPackage: getPackageItem(0),
    SelectedReturnFlightPackage: getPackageItem(1),
    ...getBaggageOptionIds(offers, choices, at, traveller.paxType),
    // A health code, which the form doesn't ask for
    HesCode: '1111111111',
    PassengerTickets: traveller.tickets.map(({ productId, ticketId }) => ({
      ProductId: productId,
      TicketId: ticketId,
      WheelChairAssistance: '',
    })),
    PassengerFlightCards:
      mileAirline && mileNumber.length === 11
        ? [{ AirlineCode: mileAirline, FlightCardNo: mileNumber, MaxLength: 0, MinLength: 0, Prefix: 'TK' }]
        : [],
  };
};

/** The first traveller is the contact. */
export const FlightReserveRequest = (booking: Booking, context: RequestContext) => ({
  BasketId: booking.basketId,
  Passengers: booking.travellers.map((_, at) => Passenger(booking, at, context)),
  Language: context.langCode,
  Currency: context.currency,
  SendNotification: booking.sendNotification,
  IncludeCIPService: false,
  InsuranceSelected: booking.isTravelInsuranceSelected,
  IsMailingAllowed: booking.isMailingAccepted,
  IsModification: context.isModification,
});
