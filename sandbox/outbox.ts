import { randomInt } from 'node:crypto';
import { moment, now } from './clock';
import { kept } from './kept';

export interface Sms {
  readonly at: string;
  /** Digits only, as the network needs it: "905321234567". */
  readonly phone: string;
  readonly code: string;
  /** What the code allows, such as "verify" or "saveCard". */
  readonly for: string;
}
const outbox = kept('outbox', () => [] as Sms[]);
export const sentTo = (key: string): readonly Sms[] => outbox(key);
/** However clients write it: "05321234567", "5321234567", "+90-5321234567". */
export const digitsOf = (phone = '') =>
  phone
    .replace(/\D/g, '')
    .replace(/^00/, '')
    .replace(/^(0|(?=5\d{9}$))/, '90');

/** Sends a code of six digits by SMS: tests and people read it at the control door. */
export function sendCode(key: string, phone: string | undefined, purpose: string) {
  const code = String(randomInt(100_000, 1_000_000));
  outbox(key).push({ at: moment(key), phone: digitsOf(phone), code, for: purpose });
}
/** Whether it is the last code sent for this purpose, and not too old. */
export function isRightCode(key: string, phone: string | undefined, purpose: string, code = '', seconds = 180) {
  const last = outbox(key).findLast((one) => one.for === purpose && one.phone === digitsOf(phone));
  return last?.code === code.trim() && now(key) - Date.parse(last.at) <= seconds * 1000;
}
