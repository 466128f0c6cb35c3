import type { Day } from '@/core/day';
import type { Live } from '@/core/live';
import { type Refused, refuse } from '@/core/refuse';
import { type Step, useDispatch } from '@/core/state';
import { userIsMember } from '@/core/user';
import { GuestTypes } from '@/criteria/passengers';
import { countryInForce, getSortedCountries } from '@/refdata/pickers';
import { type FormField, guestChecks } from './checks';
import { contactOf, mark, type People, type TravelForm, useForms } from './travelForm';
import { ContactModel, IdentityModel } from './traveller';

/** Of a hotel's guests nobody is known but the contact, whose country is shown by name. */
const fillIn =
  (adults: number, children: number): Step<People> =>
  (dispatch, getState) => {
    const { user } = getState().SessionTracer;
    const contact = userIsMember(getState()) && user.firstName ? contactOf(user) : ContactModel();
    const country = countryInForce(dispatch(getSortedCountries()), undefined, contact.zipCode);
    const guests = (count: number, paxType: number) => Array.from({ length: count }, () => IdentityModel({ paxType }));
    return {
      travellers: [...guests(adults, GuestTypes.ADULT.id), ...guests(children, GuestTypes.CHILD.id)],
      contact: { ...contact, ...(country && { zipCode: country.zipCode, countryCode: country.code }) },
    };
  };
/** The guests of a room, adults first; another `room` has new ones. */
export function useGuestForm(room: string, adults: number, children: number): Live<TravelForm> {
  const dispatch = useDispatch();
  return useForms(room, () => dispatch(fillIn(adults, children)));
}

/** Says the first thing that is wrong and leads to its field. `ages` are the children's, as they were searched. */
export const checkGuests =
  (form: Live<TravelForm>, ages: readonly number[], checkIn: Day): Step<Refused<FormField> | undefined> =>
  (dispatch) =>
    mark(form, dispatch(refuse(guestChecks(form.get(), ages, checkIn))));
