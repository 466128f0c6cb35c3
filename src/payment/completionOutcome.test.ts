import { errorTexts } from '@/core/errorTexts';
import { parseError } from '@/core/serverError';
import { startClient } from '@/core/testBed';

const texts = Object.fromEntries(Object.entries(errorTexts).map(([key, [text]]) => [`${key}tr`, text]));

test.each([
  // Type, name, status, while the bank may still approve, once it has approved
  ['ErrorCodeAll', 'ReservationCanceledError', 400, 'refused', 'refused'],
  ['ErrorCodePayment', 'NoPaymentsInBasketError', 400, 'notYet', 'notYet'],
  ['ErrorCodePayment', 'BasketNotBookable', 400, 'notYet', 'refused'],
  ['ErrorCodePayment', 'InsufficientBalanceError', 500, 'notYet', 'refused'],
  ['ErrorCodeBooking', 'SessionActiveBasketNullInCheckout', 400, 'notYet', 'unknown'],
  ['ErrorCodeAll', 'SessionInvalidError', 500, 'notYet', 'unknown'],
  ['ErrorCodeAll', 'SessionInvalidAutomaticSearchError', 400, 'notYet', 'unknown'],
  ['ErrorCodeFlightGeneral', 'SessionCannotBeSavedError', 400, 'notYet', 'unknown'],
  ['ErrorCodeAll', 'BasketBelongsToOtherUserError', 400, 'notYet', 'unknown'],
  ['ErrorCodePayment', 'SomethingNew', 400, 'notYet', 'unknown'],
  ['ErrorCodePayment', 'PaymentProcessingError', 400, 'unknown', 'unknown'],
  ['ErrorCodePayment', 'InsufficientBalanceError', 502, 'unknown', 'unknown'],
  ['ErrorCodeAll', '', 400, 'unknown', 'unknown'],
])('%s%s with status %i: %s, then %s', async (Type, Name, status, before, after) => {
  const { dispatch } = startClient({ texts });
  const { getCompletionOutcome }: typeof import('./completionOutcome') = require('./completionOutcome');
  const failure = parseError({ Type, Name }, status);
  const getOutcome = (canStillApprove: boolean) => dispatch(getCompletionOutcome(failure, canStillApprove));
  expect([await getOutcome(true), await getOutcome(false)]).toEqual([before, after]);
});
