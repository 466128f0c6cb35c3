export const PaymentType = {
  CC: { id: 0, tag: 'CC', detail: 'Credit Card Payment' },
  RA: { id: 1, tag: 'RA', detail: 'Running Account Payment' },
  LP: { id: 2, tag: 'LP', detail: 'Loyalty Point Payment' },
} as const;

/** The last operation on a payment that succeeded. */
export const PaymentCommand = {
  None: { id: 0, name: '', value: '' },
  PreAuth: { id: 1, name: 'PreAuth', value: 'Pre authorization' },
  PostAuth: { id: 2, name: 'PostAuth', value: 'Post authorization' },
  Auth: { id: 3, name: 'Auth', value: 'Direct sale' },
  BankPoints: { id: 4, name: 'BankPoints', value: 'Bank points sale' },
  Credit: { id: 5, name: 'Credit', value: 'Refund/Void' },
  PreAuthCancel: { id: 6, name: 'PreAuthCancel', value: 'Pre authorization Cancel' },
  CreditCancelled: { id: 7, name: 'CreditCancelled', value: 'Cancelled Credit Payment' },
} as const;

const settled: readonly number[] = [PaymentCommand.Auth.id, PaymentCommand.PostAuth.id, PaymentCommand.Credit.id];
/** Whether the money was taken, even if it was given back later. */
export const isSettled = ({ LastSucceededCommand }: { readonly LastSucceededCommand: number }) =>
  settled.includes(LastSucceededCommand);
