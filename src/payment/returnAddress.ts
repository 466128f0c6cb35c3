/** How a payment ended, read from the address to which the bank sends the traveller back. */
export interface BankAnswer {
  readonly isRefused: boolean;
  /** The server's name of the reason. */
  readonly errorCode?: string;
  readonly paymentId?: string;
}

/** Nothing while the bank's own pages are open: one of those may carry the return address in its query. */
export function readReturn(address: string, returnUrl: string): BankAnswer | undefined {
  const [page = '', ...queries] = address.split('#', 1)[0]!.split('?');
  if (!page.includes(returnUrl)) return;
  const query = [...new URLSearchParams(queries[0])].map(([name, value]) => [name.toLowerCase(), value] as const);
  const last = (wanted: string) => query.findLast(([name]) => name === wanted)?.[1] || undefined;
  return {
    isRefused: query.some(([name, value]) => name === 'haserror' && value.toLowerCase() === 'true'),
    errorCode: last('errorcodepayment'),
    paymentId: last('paymentid'),
  };
}
