import { randomInt } from 'node:crypto';
import { isoNow, now } from './clock';
import { keyedStore } from './keyedStore';

export interface Sms {
  readonly at: string;
  /** Digits with country code: "905321234567". */
  readonly phone: string;
  readonly code: string;
  /** Purpose of the code, such as "verify" or "saveCard". */
  readonly for: string;
}
const outbox = keyedStore('outbox', () => [] as Sms[]);
export const getSentMessages = (key: string): readonly Sms[] => outbox(key);
/** Accepts "05321234567", "5321234567" and "+90-5321234567". */
export const normalizePhone = (phone = '') =>
  phone
    .replace(/\D/g, '')
    .replace(/^00/, '')
    .replace(/^(0|(?=5\d{9}$))/, '90');

/** Sends a six-digit code by SMS. The control API shows it to tests and people. */
export function sendCode(key: string, phone: string | undefined, purpose: string) {
  const code = String(randomInt(100_000, 1_000_000));
  outbox(key).push({ at: isoNow(key), phone: normalizePhone(phone), code, for: purpose });
}
/** Whether it is the last code sent for this purpose and hasn't expired. */
export function isRightCode(key: string, phone: string | undefined, purpose: string, code = '', seconds = 180) {
  const last = outbox(key).findLast((one) => one.for === purpose && one.phone === normalizePhone(phone));
  return last?.code === code.trim() && now(key) - Date.parse(last.at) <= seconds * 1000;
}
