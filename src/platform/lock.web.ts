import type * as Phone from './lock';
import { runInQueue } from './queue';

// Web Locks need HTTPS; without them, tasks only wait within this tab
export const withLock: typeof Phone.withLock = (name, task) =>
  globalThis.navigator?.locks ? navigator.locks.request(name, task) : runInQueue(name, task);
