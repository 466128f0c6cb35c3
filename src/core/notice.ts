import { live } from './live';

/** What is said in passing, without a question. Each is new, also with the same words. */
export const notices = live<{ readonly text: string } | undefined>(undefined);
export const showNotice = (text?: string) => {
  if (text) notices.change(() => ({ text }));
};
