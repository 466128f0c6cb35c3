/** The result of a payment, parsed from the bank's return URL. */
export interface BankResult {
  readonly isRefused: boolean;
  /** The API's error name. */
  readonly errorCode?: string;
  readonly paymentId?: string;
}

/** Ignores the bank's own pages, even with the return URL in their query. */
export function parseReturnUrl(url: string, returnUrl: string): BankResult | undefined {
  const [page = '', ...queries] = url.split('#', 1)[0]!.split('?');
  if (!page.includes(returnUrl)) return;
  const query = [...new URLSearchParams(queries[0])].map(([name, value]) => [name.toLowerCase(), value] as const);
  const getLast = (key: string) => query.findLast(([name]) => name === key)?.[1] || undefined;
  return {
    isRefused: query.some(([name, value]) => name === 'haserror' && value.toLowerCase() === 'true'),
    errorCode: getLast('errorcodepayment'),
    paymentId: getLast('paymentid'),
  };
}
