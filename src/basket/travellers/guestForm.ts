import type { Day } from '@/core/day';
import type { Observable } from '@/core/observable';
import { type Thunk, useDispatch } from '@/core/state';
import { userIsMember } from '@/core/user';
import { type FormErrors, validate } from '@/core/validate';
import { GuestTypes } from '@/criteria/passengers';
import { getSortedCountries, resolveCountry } from '@/refdata/pickers';
import { type FormField, type GuestAges, getGuestChecks } from './checks';
import {
  getAccountContact,
  showErrors,
  type TravelForm,
  type TravellersAndContact,
  useTravelFormState,
} from './travelForm';
import { ContactModel, IdentityModel } from './traveller';

/** Hotel forms only prefill the contact, including the country. */
const createInitialPeople =
  (ages: GuestAges): Thunk<TravellersAndContact> =>
  (dispatch, getState) => {
    const { user } = getState().SessionTracer;
    const contact = userIsMember(getState()) && user.firstName ? getAccountContact(user) : ContactModel();
    const country = resolveCountry(dispatch(getSortedCountries()), undefined, contact.zipCode);
    const getPaxType = (age?: number) => (age === undefined ? GuestTypes.ADULT : GuestTypes.CHILD).id;
    return {
      travellers: ages.map((age) => IdentityModel({ paxType: getPaxType(age) })),
      contact: { ...contact, ...(country && { zipCode: country.zipCode, countryCode: country.code }) },
    };
  };
/** The guest form. Kept until its page closes. */
export function useGuestForm(ages: GuestAges): Observable<TravelForm> {
  const dispatch = useDispatch();
  return useTravelFormState('hotel', () => dispatch(createInitialPeople(ages)));
}

/** Shows the first error and marks all invalid fields. */
export const validateGuests =
  (form: Observable<TravelForm>, ages: GuestAges, checkIn: Day): Thunk<FormErrors<FormField> | undefined> =>
  (dispatch) =>
    showErrors(form, dispatch(validate(getGuestChecks(form.get(), ages, checkIn))));
