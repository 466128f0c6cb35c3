import { kept } from './kept';

const ahead = kept('clock', () => ({ by: 0 }));
/** The time of a test key, in milliseconds: the control door can put it forward. */
export const now = (key: string) => Date.now() + ahead(key).by;
export const moment = (key: string) => new Date(now(key)).toISOString();
export const putForward = (key: string, by: number) => {
  ahead(key).by += by;
};
