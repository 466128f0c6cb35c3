import { applyInputRule, inputRules } from '@/basket/travellers/inputRules';
import { toDay, toUtcMidnight } from '@/core/day';
import { showMessage } from '@/core/popups';
import { queryApi } from '@/core/session';
import type { Thunk } from '@/core/state';
import { getGenderTypeWithId, placeholderBirthDate, type UserModel } from '@/core/user';
import { userActions } from '@/core/userActions';
import { updateDetail } from '@/core/userApi';
import type { PhoneValue } from '@/refdata/phoneNumber';
import { sendChange } from './sendChange';

export interface ProfileForm {
  readonly firstName: string;
  readonly lastName: string;
  readonly citizenNo: string;
  readonly nationality: string;
  readonly phone: PhoneValue;
  /** The id of a `GenderType`. */
  readonly gender: number;
  readonly birthDate: string;
}
/** "+90-5321234567" */
const parsePhone = (stored: string): PhoneValue => {
  const [zipCode = '', phone = ''] = stored.split('-');
  return { zipCode: zipCode || '+90', phone };
};
export const createProfileForm = (user: UserModel): ProfileForm => ({
  firstName: user.firstName,
  lastName: user.lastName,
  citizenNo: user.citizenNo,
  nationality: user.nationality,
  phone: parsePhone(user.phoneNumber),
  gender: user.genderType.id,
  birthDate: user.birthDate ? toDay(user.birthDate) : placeholderBirthDate,
});

const countSymbols = (text: string) => [...text].filter((character) => !inputRules.name.allowed.test(character)).length;
/** Rejects additional digits and symbols. From a composed word, only removes them. */
export const filterNameInput = (old: string, typed: string, isComposed?: boolean) => {
  if (isComposed) return applyInputRule(old, typed, inputRules.name);
  return countSymbols(typed) > countSymbols(old) ? old : typed;
};

/** Returns true if the profile was saved. */
export const submitForm =
  (form: ProfileForm): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { authData, email, birthDate: storedDate } = getState().SessionTracer.user;
    const { nationality, gender: id, ...rest } = form;
    // Without a number, clear the calling code, too
    const phone = form.phone.phone ? form.phone : { zipCode: '', phone: '' };
    const gender = getGenderTypeWithId(id);
    const isChosen = form.birthDate !== createProfileForm(getState().SessionTracer.user).birthDate;
    const birthDate = isChosen ? toUtcMidnight(form.birthDate) : (storedDate ?? placeholderBirthDate);
    const detail = {
      ...rest,
      email,
      gender,
      birthDate,
      zipCode: phone.zipCode,
      phoneNumber: phone.phone,
      nation: { code: nationality },
    };
    const call = queryApi(updateDetail, { detail, userId: authData.userId });
    if (!(await dispatch(sendChange(call, 'updateDetail', 'submitForm')))) return false;
    dispatch(userActions.setPhoneNumber(`${phone.zipCode}-${phone.phone}`));
    dispatch(userActions.setFirstName(form.firstName));
    dispatch(userActions.setLastName(form.lastName));
    dispatch(userActions.setGenderType(gender));
    dispatch(userActions.setBirthDate(birthDate));
    dispatch(userActions.setCitizenNo(form.citizenNo));
    dispatch(userActions.setNationality(nationality));
    // The server decides whether the new number is verified
    void dispatch(userActions.fillUserDetails(undefined, true));
    dispatch(showMessage('SuccessCodeUserDetailsUpdated'));
    return true;
  };
