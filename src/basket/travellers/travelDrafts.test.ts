import { createObservable } from '@/core/observable';
import type { Dispatch } from '@/core/state';
import { UserModel } from '@/core/user';
import { travelDrafts } from './travelDrafts';
import type { TravelForm } from './travelForm';
import { ContactModel, IdentityModel } from './traveller';

const dispatch = ((step: (...given: unknown[]) => unknown) =>
  step(dispatch, () => ({ SessionTracer: { user: UserModel() } }))) as Dispatch;
const form = (more: Partial<TravelForm> = {}) => {
  const filledIn = { travellers: [IdentityModel()], contact: ContactModel() };
  return createObservable<TravelForm>({
    ...filledIn,
    prefilled: filledIn,
    mailing: { isAsked: false, isAccepted: true },
    errors: {},
    insuranceRevision: 0,
    ...more,
  });
};

test('keeps declined mailings after choosing another flight', () => {
  const contact = ContactModel({ email: 'deniz@example.com' });
  dispatch(travelDrafts.flight.save(form({ contact, mailing: { isAsked: true, isAccepted: false } }), 1));
  const next = form();
  dispatch(travelDrafts.flight.restore(next));
  expect(next.get()).toMatchObject({ contact, mailing: { isAsked: true, isAccepted: false } });
});
