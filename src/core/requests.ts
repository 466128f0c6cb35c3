import { device } from '@/platform/device';
import { type ErrorBody, Error as ServerError, UnknownError } from './serverError';
import { APPLICATION_VERSION, BASE_URL, SESSION_DROP_INTERVAL, URL_COUNTRY_FROM_IP } from './settings';

/** The session that every call carries; `lastUpdateTime` is ISO text. */
export interface SecurityHeaderModel {
  readonly sessionId?: string;
  readonly sessionToken?: string;
  readonly lastUpdateTime?: string;
}
/** Whether nothing has used the session for an hour. */
export const isIdle = ({ lastUpdateTime }: SecurityHeaderModel) =>
  !!lastUpdateTime && Date.now() - Date.parse(lastUpdateTime) >= SESSION_DROP_INTERVAL * 60_000;

/** The base of every request body. A subclass declares the body's members in the order in which they are sent. */
export class BaseRequest {
  readonly AppVersion: number | string = Number(APPLICATION_VERSION);
  readonly sessionId?: string;
  readonly sessionToken?: string;
  readonly error?: ServerError;
  constructor(header: SecurityHeaderModel = {}) {
    this.sessionId = header.sessionId;
    this.sessionToken = header.sessionToken;
    if (isIdle(header)) this.error = ServerError({ Type: 'ErrorCodeAll', Name: 'SessionInvalidAutomaticSearchError' });
  }
}

/** How an exchange ended: with a body, with an error, or without a reply that says anything. */
export interface ExchangeResult<Body = unknown> {
  /** By lower-case name. */
  readonly header?: { readonly [name: string]: string };
  /** Absent after an empty 2xx: a success without data. */
  readonly body?: Body;
  readonly error?: ErrorBody;
  readonly noReply?: true;
}
export class BaseResponse {
  readonly error?: ServerError;
  readonly noReply?: true;
  constructor({ error, noReply }: ExchangeResult = {}) {
    if (error) this.error = ServerError(error);
    if (noReply) this.noReply = noReply;
  }
  /** The error, also when no reply came: for steps that must not take silence for success. */
  get failure(): ServerError | undefined {
    return this.error ?? (this.noReply && UnknownError);
  }
}

const retryDelay = 3000;
const retries = 21;
const wait = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** Performs an exchange. It waits out a lost network for about a minute and never fails. */
export async function MakeRequest<Body>(address: string, options: RequestInit): Promise<ExchangeResult<Body>> {
  for (let attempt = 0; attempt <= retries; attempt++) {
    if (attempt) await wait(retryDelay);
    try {
      const reply = await fetch(address, options);
      const text = await reply.text();
      return read(reply, text);
    } catch {
      // No reply, or one that broke off
    }
  }
  return { noReply: true };
}
function read<Body>({ ok, headers }: Response, text: string): ExchangeResult<Body> {
  const header: { [name: string]: string } = {};
  headers.forEach((value, name) => {
    header[name.toLowerCase()] = value;
  });
  if (ok && !text) return { header };
  try {
    const parsed = JSON.parse(text);
    if (ok) return { header, body: parsed ?? undefined };
    return typeof parsed === 'object' && parsed ? { header, error: parsed } : { noReply: true };
  } catch {
    return { noReply: true };
  }
}

const type = { 'Content-Type': 'application/json; charset=UTF-8' };
const sessionHeaders = ({ sessionId = '', sessionToken = '' }: SecurityHeaderModel = {}) => ({
  ...type,
  'Lormo-Session-Id': sessionId,
  'Lormo-Session-Token': sessionToken,
  'Lormo-User-Agent': `${APPLICATION_VERSION} - ${device.os}`,
});
/** The session travels in the headers only. */
const withoutSession = (name: string, value: unknown) =>
  name === 'sessionId' || name === 'sessionToken' ? undefined : value;

export const PostRequest = <Body>(path: string, request: object) =>
  MakeRequest<Body>(BASE_URL + path, {
    method: 'POST',
    headers: sessionHeaders(request),
    body: JSON.stringify(request, withoutSession),
  });
export const GetRequest = <Body>(path: string, query = '', header?: SecurityHeaderModel) =>
  MakeRequest<Body>(`${BASE_URL}${path}?${query}`, { method: 'GET', headers: sessionHeaders(header) });
/** For addresses outside the travel API. */
export const GetRequestExternal = <Body>(address: string, query = '') =>
  MakeRequest<Body>(`${address}?${query}`, { method: 'GET', headers: type });

/** How a call went, with what was read from its reply. */
type Answer<Data> = BaseResponse & Readonly<Data>;
export const answer = <Body, Data extends object>(
  result: ExchangeResult<Body>,
  read: (body?: Body) => Data,
): Answer<Data> => Object.assign(new BaseResponse(result), read(result.body));
/** Most calls: what every request begins with, then the body in its order; `read` takes from the reply what is needed. */
export const post = async <Body, Data extends object = object>(
  path: string,
  header: SecurityHeaderModel | undefined,
  body: object,
  read = (_?: Body) => ({}) as Data,
) => answer(await PostRequest<Body>(path, { ...new BaseRequest(header), ...body }), read);
export const get = async <Body, Data extends object>(
  path: string,
  header: SecurityHeaderModel | undefined,
  read: (body?: Body) => Data,
  query?: string,
) => answer(await GetRequest<Body>(path, query, header), read);

interface IpReply {
  readonly country_code?: string;
  readonly country_calling_code?: string;
}
export const getCountryFromIp = async () => {
  const { body } = await GetRequestExternal<IpReply>(URL_COUNTRY_FROM_IP);
  return { countryCode: body?.country_code ?? '', zipCode: body?.country_calling_code ?? '' };
};
