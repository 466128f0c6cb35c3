import { errorTexts } from '@/core/errorTexts';
import { parseError } from '@/core/serverError';
import { startClient } from '@/core/testBed';

const texts = Object.fromEntries(Object.entries(errorTexts).map(([key, [text]]) => [`${key}tr`, text]));

test.each([
  // Type, name, status; while the bank may still approve, after that, once it has approved
  ['ErrorCodeAll', 'ReservationCanceledError', 400, 'unpaid', 'unpaid', 'refused'],
  ['ErrorCodePayment', 'NoPaymentsInBasketError', 400, 'notYet', 'unpaid', 'notYet'],
  ['ErrorCodePayment', 'BasketNotBookable', 400, 'notYet', 'refused', 'refused'],
  ['ErrorCodePayment', 'InsufficientBalanceError', 500, 'notYet', 'refused', 'refused'],
  ['ErrorCodeBooking', 'ProviderBookingError', 400, 'notYet', 'refused', 'refused'],
  ['ErrorCodeBooking', 'SessionActiveBasketNullInCheckout', 400, 'notYet', 'unknown', 'unknown'],
  ['ErrorCodeAll', 'SessionInvalidError', 500, 'notYet', 'unknown', 'unknown'],
  ['ErrorCodeAll', 'SessionInvalidAutomaticSearchError', 400, 'notYet', 'unknown', 'unknown'],
  ['ErrorCodeFlightGeneral', 'SessionCannotBeSavedError', 400, 'notYet', 'unknown', 'unknown'],
  ['ErrorCodeAll', 'BasketBelongsToOtherUserError', 400, 'notYet', 'unknown', 'unknown'],
  ['ErrorCodeAuth', 'InvalidUserError', 400, 'notYet', 'unknown', 'unknown'],
  // The tickets may be issued, only their message failed
  ['ErrorCodeNotification', 'SmsCannotBeSentError', 400, 'notYet', 'unknown', 'unknown'],
  ['ErrorCodePayment', 'ReasonWithoutText', 400, 'notYet', 'unknown', 'unknown'],
  ['ErrorCodePayment', 'PaymentProcessingError', 400, 'unknown', 'unknown', 'unknown'],
  ['ErrorCodePayment', 'InsufficientBalanceError', 502, 'unknown', 'unknown', 'unknown'],
  ['ErrorCodeAll', '', 400, 'unknown', 'unknown', 'unknown'],
])('%s%s with status %i: %s, then %s; once approved %s', async (Type, Name, status, ...expected) => {
  const { dispatch } = startClient({ texts });
  const { getCompletionOutcome }: typeof import('./completionOutcome') = require('./completionOutcome');
  const failure = parseError({ Type, Name }, status);
  const stages = ['open', 'expired', 'approved'] as const;
  expect(await Promise.all(stages.map((stage) => dispatch(getCompletionOutcome(failure, stage))))).toEqual(expected);
});
