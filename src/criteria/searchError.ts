import { handleApiError, hasErrorText } from '@/core/errors';
import { closeScreen } from '@/core/navigation';
import { getContinueButton } from '@/core/popups';
import type { Failure } from '@/core/requests';
import type { Thunk } from '@/core/state';

/** Reports a failed search. Only an error with a reason is shown and leads back to the form; else the page can retry. */
export const handleSearchError =
  (failure: Failure): Thunk =>
  (dispatch) => {
    const backButton = dispatch(getContinueButton(closeScreen('SearchResults')));
    void dispatch(handleApiError(failure, 'search', backButton, !dispatch(hasErrorText(failure))));
  };
