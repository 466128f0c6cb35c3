import { copyText } from '@/platform/clipboard';
import type { Thunk } from './state';
import { showToast } from './toast';

export const copyToClipboard =
  (text: string, notice?: string): Thunk<Promise<void>> =>
  async () => {
    if (await copyText(text)) showToast(notice);
  };
