import type { IncomingHttpHeaders } from 'node:http';
import type { Traveller } from './members';
import { findSession, type Session } from './sessions';

/** A JSON response, `{}` by default. With another content type in `headers`, `body` is sent as is. */
export interface HttpResponse {
  readonly status?: number;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: unknown;
}

export class ApiError extends Error {
  constructor(
    readonly status: number,
    readonly body: {
      Name: string;
      Message: string;
      Type: string;
      InnerErrors: readonly { Message: string }[] | null;
      ShowDetails: boolean;
    },
  ) {
    super(body.Type + body.Name);
  }
}
/**
 * Throws the server's error response. `message` is shown after the error's text; `inner`: errors of the airline or
 * hotel.
 */
export function throwApiError(
  type: string,
  name: string,
  message = '',
  status = 400,
  inner: readonly string[] = [],
): never {
  throw new ApiError(status, {
    Name: name,
    Message: message,
    Type: type,
    InnerErrors: inner.length ? inner.map((Message) => ({ Message })) : null,
    ShowDetails: message !== '',
  });
}

export const rejectPastDay = (day: string, today: string) => {
  if (day < today) throwApiError('ErrorCodeAll', 'DateHasPassedError');
};

export class Call<Body = Readonly<Record<string, unknown>>> {
  constructor(
    readonly path: string,
    readonly query: URLSearchParams,
    readonly headers: IncomingHttpHeaders,
    readonly body: Body,
    /** Isolates tests that share a sandbox: each key has its own travellers, overrides and records. */
    readonly key: string,
  ) {}
  get session(): Session {
    const id = String(this.headers['lormo-session-id'] ?? '');
    const token = String(this.headers['lormo-session-token'] ?? '');
    if (!id) throwApiError('ErrorCodeAll', 'SecurityHeaderEmptyError', '', 401);
    if (!token) throwApiError('ErrorCodeAll', 'SecurityHeaderSesssionTokenEmptyError', '', 401);
    return findSession(id, token) ?? throwApiError('ErrorCodeAll', 'AuthenticationError', '', 401);
  }
  get traveller(): Traveller {
    return this.session.traveller ?? throwApiError('ErrorCodeAll', 'UserLoginNeeded');
  }
}

export type RouteHandler = (call: Call<never>) => HttpResponse | Promise<HttpResponse>;
/** "POST /v1/…" → handler; a path may end in "*". */
export type RouteHandlers = Readonly<Record<string, RouteHandler>>;

const publicHandlers = new WeakSet<RouteHandler>();
/** For requests without a session. */
export function publicRoute<Body>(handler: (call: Call<Body>) => HttpResponse | Promise<HttpResponse>): RouteHandler {
  publicHandlers.add(handler);
  return handler;
}
export const isPublicRoute = (handler: RouteHandler) => publicHandlers.has(handler);

/** The same server under another host name, for pages that must be cross-origin: bank, chat and airlines. */
export function getForeignOrigin({ host = '' }: IncomingHttpHeaders): string {
  const [name, other] = host.startsWith('localhost') ? ['localhost', '127.0.0.1'] : ['127.0.0.1', 'localhost'];
  return `http://${host.replace(name!, other!)}`;
}

export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (c) => `&#${c.charCodeAt(0)};`);
export const page = (title: string, content: string, status = 200): HttpResponse => ({
  status,
  headers: { 'content-type': 'text/html; charset=utf-8' },
  body: `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>${content}`,
});
