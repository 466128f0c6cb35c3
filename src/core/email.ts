import { normalizeTurkishI } from './normalizeTurkishI';

const word = '[^\\s<>()[\\]\\\\.,;:@"]+';
const name = `(${word}(\\.${word})*|".+")`;
const domain = '(\\[\\d{1,3}(\\.\\d{1,3}){3}\\]|([a-z\\d-]+\\.)+[a-z]{2,})';
const emailPattern = new RegExp(`^${name}@${domain}$`, 'i');

export const isEmail = (text: string) => emailPattern.test(text);
export const lowerCaseEmail = (typed: string) => normalizeTurkishI(typed).toLowerCase();
/** Call before validating or sending. */
export const normalizeEmail = (typed: string) => lowerCaseEmail(typed).trim();
