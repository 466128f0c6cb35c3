import { createErrorResponse, createSessionResponse } from '@/core/testBed';

// A model of the travel API and the bank. The sandbox needs real time and real connections.

/** What servers do differently, and how well they work. */
export interface ServerForm {
  /** Only loads paid baskets. */
  readonly hidesUnpaid: boolean;
  /** Refuses to complete a purchase again. */
  readonly completesOnce: boolean;
  /** Replies to completions don't name the basket. */
  readonly hidesIds: boolean;
  /** Loses sessions, requests and replies, or fails without a reason. */
  readonly isFaulty: boolean;
  /** Can't load baskets for a minute in every three. */
  readonly hasOutages: boolean;
  /** The share of replies that take up to 45 seconds. */
  readonly slowShare: number;
  readonly minutesToPay: number;
}
interface Basket {
  readonly id: number;
  readonly expiresAt: number;
  isCharged?: boolean;
  isBooked?: boolean;
}
interface Session {
  basket?: Basket;
}
const minute = 60_000;
const expired = createErrorResponse('ErrorCodeAll', 'ReservationCanceledError');
const alreadyPaid = createErrorResponse('ErrorCodePayment', 'BasketPaymentIsEnoughError');
const serverFault = { ...createErrorResponse('ErrorCodeAll', 'UnknownError'), status: 500 };

export function createApi(form: ServerForm, random: () => number, log: (event: string) => void) {
  const startedAt = Date.now();
  const baskets: Basket[] = [];
  const bankPages = new Map<string, Basket>();
  let sessions = new Map<string, Session>();
  let sessionCount = 0;
  const isExpired = ({ isCharged, expiresAt }: Basket) => !isCharged && Date.now() > expiresAt;

  const reserve = (session: Session, id: number) => {
    const known = baskets.find((one) => one.id === id);
    session.basket = known ?? { id, expiresAt: Date.now() + form.minutesToPay * minute };
    if (!known) baskets.push(session.basket);
    return { body: {} };
  };
  const load = (session: Session, id: number) => {
    const basket = baskets.find((one) => one.id === id)!;
    if (form.hasOutages && (Date.now() - startedAt) % (3 * minute) > 2 * minute) return serverFault;
    if (isExpired(basket)) return expired;
    if (form.hidesUnpaid && !basket.isCharged) return createErrorResponse('ErrorCodeAll', 'BasketDoesNotExist');
    session.basket = basket;
    return { body: { BasketId: id, Products: [{ FlightStatus: basket.isBooked ? 'Booking' : 'Reservation' }] } };
  };
  const startPayment = ({ basket }: Session) => {
    if (!basket) return createErrorResponse('ErrorCodeAll', 'SessionInvalidAutomaticSearchError');
    if (basket.isCharged) return alreadyPaid;
    if (isExpired(basket)) return expired;
    const ContinueUrl = `https://bank.example/${bankPages.size}`;
    bankPages.set(ContinueUrl, basket);
    return { body: { ContinueUrl } };
  };
  const complete = ({ basket }: Session) => {
    if (!basket) return createErrorResponse('ErrorCodeBooking', 'SessionActiveBasketNullInCheckout');
    if (!basket.isCharged) return createErrorResponse('ErrorCodePayment', 'NoPaymentsInBasketError');
    if (basket.isBooked && form.completesOnce) return createErrorResponse('ErrorCodePayment', 'BasketNotBookable');
    basket.isBooked = true;
    return { body: form.hidesIds ? { IsDone: true } : { BasketId: basket.id } };
  };
  const respond = (name: string, basketId: number, sessionId = ''): ReturnType<typeof createErrorResponse> => {
    if (/Login$/.test(name)) {
      sessionCount += 1;
      sessions.set(`${sessionCount}`, {});
      return createSessionResponse(`${sessionCount}`);
    }
    const session = sessions.get(sessionId);
    if (!session) return createErrorResponse('ErrorCodeAll', 'AuthenticationError');
    if (name === 'reserve') return reserve(session, basketId);
    if (name === 'getBasket') return load(session, basketId);
    if (name === 'init3d') return startPayment(session);
    return name === 'checkout' ? complete(session) : { body: {} };
  };

  const getDelay = () => (random() < form.slowShare ? 45_000 : 400) * random();
  /** Requests arrive soon, but replies may take long. */
  const fetch = (url: string, { body, headers, signal }: RequestInit) =>
    new Promise<Partial<Response>>((resolve, reject) => {
      const fail = () => reject(new TypeError('Network request failed'));
      signal?.addEventListener('abort', fail);
      const name = url.split('/').at(-1)!;
      const delay = getDelay();
      const fault = form.isFaulty ? Math.floor(random() * 50) : undefined;
      setTimeout(
        () => {
          if (fault === 0) return fail();
          if (fault === 1) sessions = new Map();
          const { basketId } = JSON.parse(`${body || '{}'}`);
          const sessionId = (headers as Record<string, string>)['Lormo-Session-Id'];
          const reply = fault === 2 ? serverFault : respond(name, basketId, sessionId);
          const { status = 200 } = reply;
          const text = JSON.stringify(reply.body);
          const response = { ok: status < 300, status, headers: new Headers(reply.headers), text: async () => text };
          log(`  ${name} ${basketId ?? ''}: ${text}${fault === 3 ? ', but the reply is lost' : ''}`);
          setTimeout(() => (fault === 3 ? fail() : resolve(response)), delay);
        },
        Math.min(delay, 150),
      );
    });
  return {
    baskets,
    fetch: fetch as unknown as typeof globalThis.fetch,
    getBasketAtBank: (url: string) => bankPages.get(url)!.id,
    /** Charges the card, or returns the name of an error. */
    approve: (url: string) => {
      const basket = bankPages.get(url)!;
      if (basket.isCharged) return 'BasketPaymentIsEnoughError';
      if (isExpired(basket)) return 'ReservationCanceledError';
      basket.isCharged = true;
      log(`  The bank charges ${basket.id}`);
    },
  };
}
