import { getLanguage } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import { navigate, navigateToFlightSearch } from '@/core/navigation';
import type { Failure } from '@/core/requests';
import { isError } from '@/core/serverError';
import type { Step } from '@/core/state';

/** A page that couldn't get what it needs closes, and a popup says why. One whose search has run out leads to a new one. */
export const giveUp =
  (failure: Failure, caller: string): Step =>
  (dispatch) => {
    const isOver = isError(failure, 'NewFlightSearchRequired', 'ErrorCodeAllSessionInvalidAutomaticSearchError');
    const text = dispatch(getLanguage('MasterOkayTamamUppercase')) ?? '';
    const wayOn = { buttons: [{ text, onPress: () => void dispatch(navigateToFlightSearch()) }] };
    void dispatch(handleApiError(failure, caller, isOver ? wayOn : {}));
    dispatch(navigate('BACK'));
  };
