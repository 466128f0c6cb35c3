import { copyText } from '@/platform/clipboard';
import { showNotice } from './notice';
import type { Step } from './state';

/** Puts a text on the clipboard and says so. */
export const copy =
  (text: string, notice?: string): Step<Promise<void>> =>
  async () => {
    if (await copyText(text)) showNotice(notice);
  };
