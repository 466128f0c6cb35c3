import { request } from 'node:http';

// Mocks of native APIs for the walks

interface Options {
  readonly method?: string;
  readonly headers?: Record<string, string>;
  readonly body?: string;
  readonly signal?: AbortSignal;
}
/** A separate test key, so that each walk starts without earlier purchases. */
const key = { 'sandbox-key': 'walk' };
const call = (url: string, { body, headers, ...options }: Options = {}) =>
  new Promise((done, fail) => {
    const clientRequest = request(url, { ...options, headers: { ...headers, ...key } }, async (reply) => {
      let text = '';
      for await (const part of reply.setEncoding('utf8')) text += part;
      done(new Response(text, { status: reply.statusCode, headers: reply.headers as Record<string, string> }));
    });
    clientRequest.on('error', fail).end(body);
  });
const { setInterval: originalSetInterval, setTimeout: originalSetTimeout } = globalThis;
Object.assign(globalThis, {
  fetch: call,
  /** The version of Jest's preset runs without a delay. */
  requestAnimationFrame: (draw: (time: number) => void) => setTimeout(() => draw(Date.now()), 16),
  /** Timers for later retries don't keep the test process alive. */
  setTimeout: (callback: () => void, ms?: number) =>
    (originalSetTimeout(callback, ms) as unknown as NodeJS.Timeout).unref(),
  setInterval: (callback: () => void, ms?: number) =>
    (originalSetInterval(callback, ms) as unknown as NodeJS.Timeout).unref(),
});
