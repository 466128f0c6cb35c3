import type { Call } from './api';

/** What happens to the next calls of a path, instead of or after the usual work. */
export interface Switch {
  /** The whole path, or its beginning with "*" at the end; absent for all. */
  readonly path?: string;
  readonly key?: string;
  /** How many calls it is for; 1 when absent. */
  times?: number;
  /** Milliseconds to wait before anything else. */
  readonly delay?: number;
  /** Refuses with this status and error: the traveller reads the text of Type + Name. */
  readonly status?: number;
  readonly type?: string;
  readonly name?: string;
  readonly message?: string;
  /** "html": a gateway's page; "empty": works, then says nothing; "none": works, then cuts the connection. */
  readonly reply?: 'html' | 'empty' | 'none';
}
export interface Received {
  readonly at: string;
  readonly key: string;
  readonly method: string;
  readonly path: string;
  readonly query: string;
  readonly headers: Call['headers'];
  readonly body: unknown;
  readonly session: string;
  /** How many times the same session had sent the same body to the same path before. */
  readonly repeat: number;
  status?: number;
}
