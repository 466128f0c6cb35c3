import { handleApiError } from '@/core/errors';
import { navigate } from '@/core/navigation';
import type { Reply } from '@/core/requests';
import { API_CALL } from '@/core/session';
import type { Step } from '@/core/state';
import { userIsMember } from '@/core/user';
import { setCurrency, setLanguage } from '@/core/userStore';
import * as calls from './calls';
import { setChooseCurrencyVisibility, setChooseLanguageVisibility } from './slice';

export const closeDrawerAndOpenModal =
  (setVisibility: typeof setChooseCurrencyVisibility): Step =>
  (dispatch) => {
    dispatch(navigate('DrawerClose'));
    dispatch(setVisibility(true));
  };

/** Members take their choice along to other devices; all others keep it on this one. The choice stands whatever the server says. */
const tellServer =
  (name: string, call: (userId: number) => Step<Promise<Reply>>): Step<Promise<void>> =>
  async (dispatch, getState) => {
    if (!userIsMember(getState())) return;
    const { failure } = await dispatch(call(getState().SessionTracer.user.authData.userId));
    if (failure) void dispatch(handleApiError(failure, name));
  };

export const updateCurrency =
  (currencyCode: string): Step<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(setChooseCurrencyVisibility(false));
    if (currencyCode === getState().SessionTracer.user.currencyCode) return;
    dispatch(setCurrency(currencyCode));
    await dispatch(tellServer('updateCurrency', (userId) => API_CALL(calls.updateCurrency, { userId, currencyCode })));
  };
export const updateLanguage =
  (langCode: string): Step<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(setChooseLanguageVisibility(false));
    if (langCode === getState().SessionTracer.user.languageCode) return;
    dispatch(setLanguage(langCode));
    await dispatch(tellServer('updateLanguage', (userId) => API_CALL(calls.updateLanguage, { userId, langCode })));
  };
