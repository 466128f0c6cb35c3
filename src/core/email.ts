const word = '[^\\s<>()[\\]\\\\.,;:@"]+';
const name = `(${word}(\\.${word})*|".+")`;
const domain = '(\\[\\d{1,3}(\\.\\d{1,3}){3}\\]|([a-z\\d-]+\\.)+[a-z]{2,})';
const address = new RegExp(`^${name}@${domain}$`, 'i');

export const isEmail = (text: string) => address.test(text);
/** In small letters. A Turkish keyboard has two kinds of "i": from "ALİ" an unseen dot would stay, and the mail get lost. */
export const smallEmail = (typed: string) => typed.replace(/[İı]/g, 'i').toLowerCase();
/** How addresses are checked and sent. */
export const tidyEmail = (typed: string) => smallEmail(typed).trim();
