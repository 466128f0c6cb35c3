import type { UnknownAction } from '@reduxjs/toolkit';
import dayjs from 'dayjs';
import { type Day, dayOf, today } from '@/core/day';
import { handleApiError } from '@/core/errors';
import type { Live } from '@/core/live';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { API_CALL, ask } from '@/core/session';
import {
  URL_DELETE_CONTACT_FROM_HISTORY,
  URL_DELETE_PASSENGER_FROM_HISTORY,
  URL_PASSENGER_HISTORY,
} from '@/core/settings';
import type { RootState, Step } from '@/core/state';
import { getGenderTypeWithId } from '@/core/user';
import { getCountryWithCountryCode } from '@/refdata/pickers';
import type { BasketPassenger } from '../flightBasket';
import { setContact, setTraveller, type TravelForm } from './travelForm';
import { ContactModel, type IdentityModel, IndefinitePassportDate } from './traveller';

/** Whom a member has booked for before, and whom the tickets went to. */
export interface PassengerHistory {
  readonly passengers?: readonly BasketPassenger[];
  readonly contacts?: readonly BasketPassenger[];
}
/** Where a product keeps it in the state. */
export interface HistoryPlace {
  readonly read: (state: RootState) => PassengerHistory;
  readonly store: (history: PassengerHistory) => UnknownAction;
}

interface Reply {
  readonly DistinctPassengers?: readonly BasketPassenger[] | null;
  readonly DistinctContacts?: readonly BasketPassenger[] | null;
}
export const passengerHistory = ({ userId }: { readonly userId: number }, header: SecurityHeaderModel) =>
  post(URL_PASSENGER_HISTORY, header, { UserId: userId }, (body: Reply = {}): PassengerHistory => {
    const { DistinctPassengers: passengers, DistinctContacts: contacts } = body;
    // Who is told only one list has nobody in the other
    return passengers || contacts ? { passengers: passengers ?? [], contacts: contacts ?? [] } : {};
  });
export const deletePassengerHistory = (passenger: BasketPassenger, header: SecurityHeaderModel) => {
  const { FirstName, LastName, BirthDate, Gender, CitizenNo, Type } = passenger;
  const birthDate = BirthDate && dayjs.utc(BirthDate).format('DD/MM/YYYY');
  const Passenger = { FirstName, LastName, BirthDate: birthDate, Gender, CitizenNo, Type };
  return post(URL_DELETE_PASSENGER_FROM_HISTORY, header, { Passenger });
};
export const deleteContactHistory = ({ Email, MobilePhoneNumber }: BasketPassenger, header: SecurityHeaderModel) =>
  post(URL_DELETE_CONTACT_FROM_HISTORY, header, { Contact: { Email, MobilePhoneNumber } });

/** Asks once; anew only when told to. A list that nobody waits for yet fails quietly. */
export const fillPassengerHistory =
  ({ read, store }: HistoryPlace, { isAnew = false, isQuiet = false } = {}): Step<Promise<void>> =>
  async (dispatch, getState) => {
    if (read(getState()).passengers && !isAnew) return;
    const { userId } = getState().SessionTracer.user.authData;
    const { data, failure } = await dispatch(ask(passengerHistory, { userId }));
    if (failure) return void dispatch(handleApiError(failure, 'fillPassengerHistory', undefined, isQuiet));
    // Somebody else may be signed in by now
    if (getState().SessionTracer.user.authData.userId === userId) dispatch(store(data));
  };
/** The list is asked for again whether or not it worked. */
export const deleteFromHistory =
  (place: HistoryPlace, record: BasketPassenger, isPassenger: boolean): Step<Promise<void>> =>
  async (dispatch) => {
    const { failure } = await dispatch(
      isPassenger ? API_CALL(deletePassengerHistory, record) : API_CALL(deleteContactHistory, record),
    );
    if (failure) void dispatch(handleApiError(failure, isPassenger ? 'deletePassenger' : 'deleteContact'));
    await dispatch(fillPassengerHistory(place, { isAnew: true, isQuiet: !!failure }));
  };

/** A date before the year 100 is none: the form shows twenty years ago, to be corrected. */
const birthDay = (date: string): Day => (date < '0100' ? dayOf(dayjs.utc(today()).subtract(20, 'year')) : dayOf(date));
const isIndefinite = (date?: string | null) => !!date && dayOf(date) === IndefinitePassportDate;

export const personFrom = (record: BasketPassenger): Partial<IdentityModel> => {
  const { BirthDate, PassportValidDate } = record;
  const isPassportDateNoLimit = isIndefinite(PassportValidDate);
  return {
    name: record.FirstName ?? '',
    surname: record.LastName ?? '',
    gender: getGenderTypeWithId(record.Gender ?? undefined).id,
    birthDate: BirthDate ? birthDay(BirthDate) : undefined,
    // Some records name the number in one place only; zeros stand for none
    identity: record.IdentityNo || (Number(record.CitizenNo) ? `${record.CitizenNo}` : ''),
    passportNo: record.PassportNo ?? '',
    isPassportDateNoLimit,
    passportDate: PassportValidDate && !isPassportDateNoLimit ? dayOf(PassportValidDate) : undefined,
  };
};
/** "0090-5321234567", or with a plus sign. */
export const contactFrom = ({ MobilePhoneNumber, Email }: BasketPassenger): ContactModel => {
  const [code = '', phone] = (MobilePhoneNumber ?? '').split('-');
  const zipCode = code.includes('+') ? code : `+${code.slice(2)}`;
  return ContactModel({ email: Email ?? '', ...(phone && { zipCode, phone }) });
};

export const fillTraveller =
  (form: Live<TravelForm>, index: number, record: BasketPassenger): Step =>
  (dispatch) => {
    const now = form.get().travellers[index]!;
    const { code: nationality = now.nationality } = dispatch(getCountryWithCountryCode(record.Nationality));
    const person = personFrom(record);
    // A bus's seat says who sits on it
    const gender = now.tickets[0]?.seatNumber ? now.gender : person.gender;
    setTraveller(form, index, { ...person, gender, nationality });
  };
export const fillContact = (form: Live<TravelForm>, record: BasketPassenger) =>
  setContact(form, { countryCode: undefined, ...contactFrom(record) });
