import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { findMismatches } from './contract/findMismatches';
import { replies } from './contract/replies';
import { start } from './server';

type Headers = Readonly<Record<string, string>>;

/** Starts a sandbox for a test file. */
export function startTestSandbox() {
  const folder = mkdtempSync(join(tmpdir(), 'app-'));
  writeFileSync(join(folder, 'index.html'), '<title>Lormo</title>');
  let [address, close] = ['', () => {}];
  beforeAll(async () => {
    const server = await start(0, folder);
    address = `http://localhost:${server.port}`;
    close = server.close;
  });
  afterAll(() => {
    close();
    rmSync(folder, { recursive: true });
  });

  async function call(path: string, body?: object, headers: Headers = {}) {
    const method = body ? 'POST' : 'GET';
    const url = path.startsWith('/') ? address + path : path;
    const reply = await fetch(url, {
      method,
      headers,
      body: body && JSON.stringify(body),
      redirect: 'manual',
    });
    const text = await reply.text();
    const json = /^[[{]/.test(text) ? JSON.parse(text) : undefined;
    const fields = replies[path.split('?')[0]!];
    if (reply.status === 200 && fields && json)
      expect([path, ...new Set(findMismatches(json, fields))]).toEqual([path]);
    return { status: reply.status, headers: reply.headers, text, json };
  }
  /** Starts a guest or member session. Headers of an earlier one transfer its basket. */
  async function login(key: string, path = 'AnonymousLogin', body: object = {}, before: Headers = {}) {
    const device = { DeviceKey: { UniqueDeviceIdentifier: `${key}'s phone` } };
    const reply = await call(`/v1/accounts/auth/${path}`, { ...device, ...body }, { 'sandbox-key': key, ...before });
    if (reply.status !== 200) throw new Error(reply.text);
    return {
      'lormo-session-id': reply.headers.get('lormo-session-id')!,
      'lormo-session-token': reply.headers.get('lormo-session-token')!,
      'sandbox-key': key,
    };
  }
  return { folder, call, login, at: () => address };
}
export const getErrorCode = ({ json }: { readonly json: { readonly Type: string; readonly Name: string } }) =>
  json.Type + json.Name;
export const member = (name = 'ayse.yilmaz') => ({
  Email: `${name}@example.com`,
  Password: 'Lormo2024',
  AuthenticationType: 'Lormo',
});

type Served = ReturnType<typeof startTestSandbox>;
type Session = Awaited<ReturnType<Served['login']>>;
const day = (ahead: number) =>
  new Date(Date.now() + ahead * 86_400_000).toISOString().slice(0, 10).replaceAll('-', '.');
const booking = '/v1/flight/booking';
export const card = (cardNumber: string) => ({
  creditCardForm: { cardHolder: 'DENIZ ISIK', cardNumber, CCV: '123', expirationMonth: '12', expirationYear: '2031' },
  returnUrl: 'http://localhost:1/payment.htm',
  currency: 'TRY',
});
/** Helpers to buy a flight. */
export function flights({ call }: Served) {
  /** Searches, takes the first offer for each direction and reserves it. TK sells flights that can be paid later. */
  async function reserve(
    session: Session,
    { from = 'IST', to = 'ESB', back = false, paxes = [{ Type: '0', Count: 1 }], airline = 'TK' } = {},
  ) {
    const legs = [
      { Origin: from, Destination: to, DepartureDay: day(30) },
      { Origin: to, Destination: from, DepartureDay: day(37) },
    ];
    const SearchForm = {
      Legs: legs.slice(0, back ? 2 : 1),
      Paxes: paxes,
      Preferences: { CabinClass: 0, IncludedAirlines: [airline] },
      TripType: back ? 1 : 0,
    };
    const found = (await call(`${booking}/search`, { SearchForm }, session)).json.CombinableLegsList[0];
    const chosen = found.LegOptionsList.map(({ Legs }: { Legs: { Id: string }[] }) => ({ Id: Legs[0]!.Id }));
    const allocated = await call(
      `${booking}/allocate`,
      { AllocateForm: { Id: found.Id, SelectedFlightLegs: chosen }, SearchForm },
      session,
    );
    const { BasketId, Products } = allocated.json;
    const Passengers = Products[0].Tickets.map(({ PaxType }: { PaxType: number }, at: number) => ({
      ...(at === 0 && { IsContact: true, Email: 'deniz@example.com', Phone: '+90-5551112233' }),
      FirstName: `Deniz ${'ABCDEFG'[at]}`,
      LastName: 'Işık',
      Type: PaxType,
      Citizenship: { CitizenNo: '10000000146' },
    }));
    const form = { BasketId, Passengers, Currency: 'TRY' };
    return { BasketId, Products, form, send: (more = {}) => call(`${booking}/reserve`, { ...form, ...more }, session) };
  }
  /** Confirms on the bank's page and returns the amount and the redirect. */
  async function confirm(session: Session, form: object) {
    const started = await call(`${booking}/init3d`, form, session);
    if (started.status !== 200) return getErrorCode(started);
    const { ContinueUrl } = started.json;
    const page = await call(ContinueUrl);
    const answer = await call(`${new URL(ContinueUrl).origin}${new URL(ContinueUrl).pathname}/yes`, {});
    return { sum: page.text.match(/[\d.]+ TRY/)?.[0], address: ContinueUrl, end: answer.headers.get('location') };
  }
  const ledger = async (session: Session) => (await call('/sandbox/ledger', undefined, session)).json;

  return { reserve, confirm, ledger };
}
