import { startClient, testApi, until } from '@/core/testBed';

const mockMoves: unknown[] = [];
const mockOpen = { names: ['Home'] };
jest.mock('@/core/navigation', () => ({
  navigate: (name: string) => () => mockMoves.push(name),
  now: () => ({ routes: mockOpen.names.map((name) => ({ name, key: name })) }),
}));

const api = testApi();

const zelvi = 'AutomatedOfferOnlineRefundOfferCannotBeMadedNeedToCallNotice';
const call = 'AutomatedOfferOnlineReissueOfferCannotBeMadedNeedToCallNotice';
const busy = 'AutomatedOfferNewRefundOfferCannotBeMadeOfferInProgressNotice';
const nothing = 'AutomatedOfferNoFlightsExistToDemandRefundOfferNotice';

interface Case {
  readonly basket?: object;
  /** Statuses of the refund offers and of the change offers. */
  readonly refunds?: readonly number[];
  readonly changes?: readonly number[];
  readonly minutes?: number;
  readonly kind?: 'refund' | 'reissue';
}
const people = (...types: readonly number[]) => ({ Passengers: types.map((Type, Id) => ({ Id, Type })) });
const PriceSummary = { TotalFare: 900 };
const tickets = (TicketStatus: string) => ({
  Products: [{ Id: 1, Legs: [], PriceSummary, Tickets: [{ TicketStatus, PriceSummary }] }],
});

async function open({ basket, refunds = [], changes = [], minutes = 0, kind = 'refund' }: Case) {
  mockMoves.length = 0;
  const moment = new Date(Date.now() - minutes * 60_000 - 1000).toISOString();
  const asked = [refunds, changes].map((all, type) =>
    all.map((LastStatus, Id) => ({
      Id,
      Reference: 'R',
      BasketId: 7,
      OfferType: type + 1,
      LastStatus,
      LastModifiedDate: moment,
    })),
  );
  api.answers.getBasket = { body: { BasketId: 7, ...tickets('Booking'), ...people(0), ...basket } };
  const end = ({ text }: { readonly text: string }) => {
    const { Status, OfferId } = JSON.parse(text);
    for (const offer of asked.flat()) if (OfferId === undefined || offer.Id === OfferId) offer.LastStatus = Status;
    return {};
  };
  Object.assign(api.answers, { UpdateOfferStatus: end, UpdateOffersStatus: end });
  api.answers.GetOffersByBasketId = ({ text }) => ({ body: { Offers: asked[JSON.parse(text).OfferType - 1] } });
  const names = [zelvi, call, busy, nothing];
  const client = startClient({ texts: Object.fromEntries(names.map((name) => [`${name}tr`, name])) });
  const { operations }: typeof import('./openings') = require('./openings');
  await client.dispatch(operations[kind]({ basketId: 7 }));
  const seen: unknown[] = [];
  await until(() => seen.push(...mockMoves, ...client.popups()));
  return seen;
}

test.each<readonly [string, Case, string]>([
  ['nothing asked yet', {}, 'RefundNewOffer'],
  ['an offer under way', { refunds: [2, 6], changes: [1] }, 'RefundShowOffer'],
  ['a change under way', { changes: [5] }, busy],
  ['all tickets returned', { basket: tickets('Refunded') }, nothing],
  ['a guaranteed connection, whatever is under way', { basket: { HasZelviFlight: true }, refunds: [6] }, zelvi],
  ['a change of two adults with an infant', { kind: 'reissue', basket: people(0, 5, 2) }, call],
  ['a change of one adult with child and infant', { kind: 'reissue', basket: people(0, 1, 2) }, 'ReissueNewOffer'],
  ['an offer of ten hours', { refunds: [6], minutes: 600 }, 'RefundShowOffer'],
  ['an accepted one that is older', { refunds: [9], minutes: 601 }, 'RefundNewOffer'],
])('a booking with %s', async (_, given, end) => {
  expect(await open(given)).toEqual([end]);
});

test('a demand that is open for another booking ends, with who was chosen there', async () => {
  mockOpen.names = ['Home', 'Refund'];
  expect(await open({})).toEqual(['BACK', 'RefundNewOffer']);
  expect(await open({ kind: 'reissue' })).toEqual(['ReissueNewOffer']);
});

test('each late offer is ended, and the list asked for anew', async () => {
  await open({ changes: [6, 6, 13], minutes: 700, kind: 'reissue' });
  expect(api.named('UpdateOffersStatus').map(({ text }) => JSON.parse(text).Status)).toEqual([7, 7]);
  expect(api.named('GetOffersByBasketId')).toHaveLength(3);
});
