import { createObservable } from '@/core/observable';
import type { Dispatch } from '@/core/state';
import { LoginStatus, UserModel } from '@/core/user';
import { travelDrafts } from './travelDrafts';
import type { TravelForm } from './travelForm';
import { ContactModel, IdentityModel } from './traveller';

let user = UserModel();
const dispatch = ((step: (...given: unknown[]) => unknown) =>
  step(dispatch, () => ({ SessionTracer: { user } }))) as Dispatch;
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

test.each([
  ['restores', 'for the same member', 5, 'Ada'],
  ['drops', 'for another member', 6, ''],
  ['drops', 'for a guest', 0, ''],
])("%s a member's travellers %s", (_, __, userId, name) => {
  const signIn = (id: number) => {
    const loginStatus = id ? LoginStatus.Actual : LoginStatus.Anonymous;
    user = UserModel({ loginStatus, authData: { ...user.authData, userId: id } });
  };
  signIn(5);
  dispatch(travelDrafts.bus.save(form({ travellers: [IdentityModel({ name: 'Ada' })] }), 1));
  signIn(userId);
  const next = form();
  dispatch(travelDrafts.bus.restore(next));
  expect(next.get().travellers[0]!.name).toBe(name);
});
