import type { IncomingHttpHeaders } from 'node:http';
import type { Traveller } from './members';
import { findSession, type Session } from './sessions';

/** JSON, `{}` at least, unless `headers` name another content type: then `body` goes out as it stands. */
export interface Reply {
  readonly status?: number;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: unknown;
}

export class Refusal extends Error {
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
 * Ends the call with the server's error object; a message is shown to the traveller after the error's own text. `inner`
 * are the reasons that an airline or hotel gave.
 */
export function refuse(type: string, name: string, message = '', status = 400, inner: readonly string[] = []): never {
  throw new Refusal(status, {
    Name: name,
    Message: message,
    Type: type,
    InnerErrors: inner.length ? inner.map((Message) => ({ Message })) : null,
    ShowDetails: message !== '',
  });
}

/** Nobody travels on a day that is over. */
export const refusePast = (day: string, today: string) => {
  if (day < today) refuse('ErrorCodeAll', 'DateHasPassedError');
};

export class Call<Body = Readonly<Record<string, unknown>>> {
  constructor(
    readonly path: string,
    readonly query: URLSearchParams,
    readonly headers: IncomingHttpHeaders,
    readonly body: Body,
    /** Keeps tests apart that share one sandbox: each key has travellers, switches and records of its own. */
    readonly key: string,
  ) {}
  get session(): Session {
    const id = String(this.headers['lormo-session-id'] ?? '');
    const token = String(this.headers['lormo-session-token'] ?? '');
    if (!id) refuse('ErrorCodeAll', 'SecurityHeaderEmptyError', '', 401);
    if (!token) refuse('ErrorCodeAll', 'SecurityHeaderSesssionTokenEmptyError', '', 401);
    return findSession(id, token) ?? refuse('ErrorCodeAll', 'AuthenticationError', '', 401);
  }
  get traveller(): Traveller {
    return this.session.traveller ?? refuse('ErrorCodeAll', 'UserLoginNeeded');
  }
}

export type Answer = (call: Call<never>) => Reply | Promise<Reply>;
/** "POST /v1/…" → answer; a path may end in "*". */
export type Area = Readonly<Record<string, Answer>>;

const withoutSession = new WeakSet<Answer>();
/** For calls that go without a session. */
export function open<Body>(answer: (call: Call<Body>) => Reply | Promise<Reply>): Answer {
  withoutSession.add(answer);
  return answer;
}
export const isOpen = (answer: Answer) => withoutSession.has(answer);

/**
 * The same machine by its other name. Pages that aren't the agency's (a bank, a chat, an airline) stand there, so that a
 * browser keeps them apart from the app.
 */
export function elsewhere({ host = '' }: IncomingHttpHeaders): string {
  const [name, other] = host.startsWith('localhost') ? ['localhost', '127.0.0.1'] : ['127.0.0.1', 'localhost'];
  return `http://${host.replace(name!, other!)}`;
}

export const page = (title: string, content: string, status = 200): Reply => ({
  status,
  headers: { 'content-type': 'text/html; charset=utf-8' },
  body: `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>${content}`,
});
