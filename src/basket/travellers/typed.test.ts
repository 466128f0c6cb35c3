import { live } from '@/core/live';
import type { Dispatch } from '@/core/state';
import { UserModel } from '@/core/user';
import type { TravelForm } from './travelForm';
import { ContactModel, IdentityModel } from './traveller';
import { typed } from './typed';

const dispatch = ((step: (...given: unknown[]) => unknown) =>
  step(dispatch, () => ({ SessionTracer: { user: UserModel() } }))) as Dispatch;
const form = (more: Partial<TravelForm> = {}) => {
  const filledIn = { travellers: [IdentityModel()], contact: ContactModel() };
  return live<TravelForm>({
    ...filledIn,
    filledIn,
    mailing: { isAsked: false, isAccepted: true },
    mistakes: {},
    insured: 0,
    ...more,
  });
};

test('who chose another flight has declined mailings there too', () => {
  const contact = ContactModel({ email: 'deniz@example.com' });
  dispatch(typed.flight.keep(form({ contact, mailing: { isAsked: true, isAccepted: false } }), 1));
  const next = form();
  dispatch(typed.flight.recall(next));
  expect(next.get()).toMatchObject({ contact, mailing: { isAsked: true, isAccepted: false } });
});
