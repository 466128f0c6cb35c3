import { request } from 'node:http';

// The native half of what the walk needs

interface Options {
  readonly method?: string;
  readonly headers?: Record<string, string>;
  readonly body?: string;
  readonly signal?: AbortSignal;
}
/** A walk begins with travellers who have bought nothing in the one before. */
const key = { 'sandbox-key': 'walk' };
const call = (address: string, { body, headers, ...options }: Options = {}) =>
  new Promise((done, fail) => {
    const asked = request(address, { ...options, headers: { ...headers, ...key } }, async (reply) => {
      let text = '';
      for await (const part of reply.setEncoding('utf8')) text += part;
      done(new Response(text, { status: reply.statusCode, headers: reply.headers as Record<string, string> }));
    });
    asked.on('error', fail).end(body);
  });
const { setTimeout: later } = globalThis;
Object.assign(globalThis, {
  fetch: call,
  /** The preset's own one draws without a pause. */
  requestAnimationFrame: (draw: (time: number) => void) => setTimeout(() => draw(Date.now()), 16),
  /** What the client would try again in a while holds up no end of the tests. */
  setTimeout: (work: () => void, ms?: number) => (later(work, ms) as unknown as NodeJS.Timeout).unref(),
});
