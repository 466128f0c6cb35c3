import type { Call } from './api';

/** Overrides the next calls to a path. */
export interface CallOverride {
  /** A path, or a prefix that ends in "*"; absent: all paths. */
  readonly path?: string;
  readonly key?: string;
  /** Number of calls; 1 if absent. */
  times?: number;
  /** Milliseconds to wait first. */
  readonly delay?: number;
  /** Milliseconds to wait before replying: the server has handled the call by then. */
  readonly replyDelay?: number;
  /** Fails with this status and error. Clients show the text for type + name. */
  readonly status?: number;
  readonly type?: string;
  readonly name?: string;
  readonly message?: string;
  /** "html": a gateway's page; "empty": succeeds without a body; "none": succeeds, then disconnects. */
  readonly reply?: 'html' | 'empty' | 'none';
}
export interface ReceivedCall {
  readonly at: string;
  readonly key: string;
  readonly method: string;
  readonly path: string;
  readonly query: string;
  readonly headers: Call['headers'];
  readonly body: unknown;
  readonly session: string;
  /** Number of earlier identical requests in the same session. */
  readonly repeat: number;
  status?: number;
}
