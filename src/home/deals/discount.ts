/*
 * Offers non-members a popup after a short delay and notes this in storage, so a later call
 * returns before it schedules anything.
 */
import { getLanguage } from '@/core/dictionary';
import { showMessage } from '@/core/popups';
import type { Thunk } from '@/core/state';
import { read, write } from '@/core/storage';
import { userIsMember } from '@/core/user';

/** Shows the new member offer, once per device. */
export const showDiscountCampaignText = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  if (userIsMember(getState()) || (await read('DISCOUNT_CAMPAIGN_DISPLAYED'))) return;
  setTimeout(
    () => dispatch(showMessage('MainPageNewMemberText', { title: dispatch(getLanguage('MainPageNewMemberTitle')) })),
    500,
  );
  // Starts before the popup appears, which the timer still holds back.
  await write(true, 'DISCOUNT_CAMPAIGN_DISPLAYED');
};
