import { keyedStore } from './keyedStore';

const offsets = keyedStore('clock', () => ({ by: 0 }));
/** The time of a test key in milliseconds; the control API can advance it. */
export const now = (key: string) => Date.now() + offsets(key).by;
export const isoNow = (key: string) => new Date(now(key)).toISOString();
export const advanceClock = (key: string, by: number) => {
  offsets(key).by += by;
};
