import type { Day } from '@/core/day';
import type { Live } from '@/core/live';
import { type Refused, refuse } from '@/core/refuse';
import { type Step, useDispatch } from '@/core/state';
import { userIsMember } from '@/core/user';
import { GuestTypes } from '@/criteria/passengers';
import { countryInForce, getSortedCountries } from '@/refdata/pickers';
import { type Ages, type FormField, guestChecks } from './checks';
import { contactOf, mark, type People, type TravelForm, useForms } from './travelForm';
import { ContactModel, IdentityModel } from './traveller';

/** Of a hotel's guests nobody is known but the contact, whose country is shown by name. */
const fillIn =
  (ages: Ages): Step<People> =>
  (dispatch, getState) => {
    const { user } = getState().SessionTracer;
    const contact = userIsMember(getState()) && user.firstName ? contactOf(user) : ContactModel();
    const country = countryInForce(dispatch(getSortedCountries()), undefined, contact.zipCode);
    const typeOf = (age?: number) => (age === undefined ? GuestTypes.ADULT : GuestTypes.CHILD).id;
    return {
      travellers: ages.map((age) => IdentityModel({ paxType: typeOf(age) })),
      contact: { ...contact, ...(country && { zipCode: country.zipCode, countryCode: country.code }) },
    };
  };
/** The guests of a stay; another `stay` has new ones. */
export function useGuestForm(stay: string, ages: Ages): Live<TravelForm> {
  const dispatch = useDispatch();
  return useForms(stay, () => dispatch(fillIn(ages)));
}

/** Says the first thing that is wrong and marks all of it. */
export const checkGuests =
  (form: Live<TravelForm>, ages: Ages, checkIn: Day): Step<Refused<FormField> | undefined> =>
  (dispatch) =>
    mark(form, dispatch(refuse(guestChecks(form.get(), ages, checkIn))));
