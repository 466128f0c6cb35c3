import { plainI } from './plainI';

const word = '[^\\s<>()[\\]\\\\.,;:@"]+';
const name = `(${word}(\\.${word})*|".+")`;
const domain = '(\\[\\d{1,3}(\\.\\d{1,3}){3}\\]|([a-z\\d-]+\\.)+[a-z]{2,})';
const address = new RegExp(`^${name}@${domain}$`, 'i');

export const isEmail = (text: string) => address.test(text);
/** In small letters. */
export const smallEmail = (typed: string) => plainI(typed).toLowerCase();
/** How addresses are checked and sent. */
export const tidyEmail = (typed: string) => smallEmail(typed).trim();
