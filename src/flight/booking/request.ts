import type { TravelInsuranceModel } from '@/basket/insurance/travelOffer';
import { midnight } from '@/basket/travellers/sent';
import type { ContactModel, IdentityModel } from '@/basket/travellers/traveller';
import type { Lookup } from '@/core/dictionary';
import { tidyEmail } from '@/core/email';
import { COUNTRY_CODE_TR } from '@/core/user';
import type { Money } from '@/refdata/money';
import { type Choices, type Offers, optionIds, placeOf } from './choices';
import { PackageItem } from './packages';

/** All that was typed and chosen before the reservation. */
export interface Booking {
  readonly basketId: number | string;
  readonly travellers: readonly IdentityModel[];
  readonly contact: ContactModel;
  readonly isMailingAccepted: boolean;
  readonly offers: Offers;
  readonly choices: Choices;
  /** Whose mile card is taken, if any is. */
  readonly mileAirline?: string;
  readonly isRefundInsuranceSelected: boolean;
  /** None when none was offered. */
  readonly isTravelInsuranceSelected: boolean | null;
  readonly travelOffer?: TravelInsuranceModel;
  /** What the form has told, insurances apart. */
  readonly fare?: Money;
  /** Only to be held: the traveller hears of it by e-mail. */
  readonly sendNotification: boolean;
}
export interface Means {
  readonly text: Lookup;
  readonly convert: (money: Money) => Money | undefined;
  readonly callingCode: (country: string) => string | undefined;
  readonly langCode: string;
  readonly currency: string;
  readonly isModification: boolean;
}

const Passenger = (booking: Booking, at: number, means: Means) => {
  const { contact, offers, choices, mileAirline } = booking;
  const traveller = booking.travellers[at]!;
  const { nationality, mileNumber, passportDate } = traveller;
  const packageOn = (way: 0 | 1) => {
    const list = offers.lists[way];
    const fare = list?.packages[placeOf(offers, choices, way)];
    return list && fare ? PackageItem(list, fare, means) : null;
  };
  return {
    ...(at === 0 && { IsContact: true, Email: tidyEmail(contact.email), Phone: `${contact.zipCode}-${contact.phone}` }),
    BirthDate: traveller.birthDate && midnight(traveller.birthDate),
    Citizenship: {
      CitizenNo: means.callingCode(nationality) === '+90' ? traveller.identity : '00000000000',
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
    PassportExpireDate: passportDate && midnight(passportDate),
    HasIndefinitePassport: traveller.isPassportDateNoLimit,
    SelectedFlightPackage: packageOn(0),
    SelectedReturnFlightPackage: packageOn(1),
    ...optionIds(offers, choices, at, traveller.paxType),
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

/** A reservation as the server reads it. The first traveller is the contact. */
export const FlightReserveRequest = (booking: Booking, means: Means) => ({
  BasketId: booking.basketId,
  Passengers: booking.travellers.map((_, at) => Passenger(booking, at, means)),
  Language: means.langCode,
  Currency: means.currency,
  SendNotification: booking.sendNotification,
  IncludeCIPService: false,
  InsuranceSelected: booking.isTravelInsuranceSelected,
  IsMailingAllowed: booking.isMailingAccepted,
  IsModification: means.isModification,
});
