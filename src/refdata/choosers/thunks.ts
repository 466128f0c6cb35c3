import { handleApiError } from '@/core/errors';
import { navigate } from '@/core/navigation';
import type { Id } from '@/core/reply';
import type { Reply } from '@/core/requests';
import { queryApi } from '@/core/session';
import type { Thunk } from '@/core/state';
import { userIsMember } from '@/core/user';
import { setCurrency, setLanguage } from '@/core/userStore';
import * as calls from './api';
import { setChooseCurrencyVisibility, setChooseLanguageVisibility } from './slice';

export const closeDrawerAndOpenModal =
  (setVisibility: typeof setChooseCurrencyVisibility): Thunk =>
  (dispatch) => {
    dispatch(navigate('DrawerClose'));
    dispatch(setVisibility(true));
  };

/** Saves the choice for members. It stays on this device even if the request fails. */
const saveForMember =
  (name: string, call: (userId: Id) => Thunk<Promise<Reply>>): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!userIsMember(getState())) return;
    const { failure } = await dispatch(call(getState().SessionTracer.user.authData.userId));
    if (failure) void dispatch(handleApiError(failure, name));
  };

export const updateCurrency =
  (currencyCode: string): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(setChooseCurrencyVisibility(false));
    if (currencyCode === getState().SessionTracer.user.currencyCode) return;
    dispatch(setCurrency(currencyCode));
    await dispatch(
      saveForMember('updateCurrency', (userId) => queryApi(calls.updateCurrency, { userId, currencyCode })),
    );
  };
export const updateLanguage =
  (langCode: string): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(setChooseLanguageVisibility(false));
    if (langCode === getState().SessionTracer.user.languageCode) return;
    dispatch(setLanguage(langCode));
    await dispatch(saveForMember('updateLanguage', (userId) => queryApi(calls.updateLanguage, { userId, langCode })));
  };
