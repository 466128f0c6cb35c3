import { busily } from '@/core/busy';
import { getLanguage } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import { showPopup } from '@/core/popups';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { isOutcomeOpen } from '@/core/serverError';
import { API_CALL } from '@/core/session';
import { URL_SEND_INVITATION } from '@/core/settings';
import type { Step } from '@/core/state';

interface Asked {
  readonly emails: readonly string[];
  readonly languageCode: string;
}
const sendInvitations = (asked: Asked, header: SecurityHeaderModel) =>
  post(
    URL_SEND_INVITATION,
    header,
    asked,
    ({ InsertedEmails: invited = [] }: { readonly InsertedEmails?: readonly string[] } = {}, _, isRepeat) => ({
      invited,
      isRepeat,
    }),
  );

/** Whom a call without an answer may have invited: nobody is invited twice, and who was before isn't named again. */
const unsure = new Set<string>();
/** True when the server has answered, whomever it invited. */
export const invitePeople =
  (emails: readonly string[]): Step<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { languageCode } = getState().SessionTracer.user;
    const reply = await dispatch(busily(API_CALL(sendInvitations, { emails, languageCode }), 'invitePeople'));
    if (!reply) return false;
    if (reply.failure) {
      if (isOutcomeOpen(reply.failure)) for (const email of emails) unsure.add(email);
      void dispatch(handleApiError(reply.failure, 'invitePeople'));
      return false;
    }
    const text = (key: string) => dispatch(getLanguage(key)) ?? '';
    const before = emails.filter((email) => reply.data.isRepeat || unsure.has(email));
    const invited = [...new Set([...reply.data.invited, ...before])];
    const message = invited.length
      ? `${text('SuccessCodeInvitationEmailsSent')} ${invited.join(', ')}`
      : `${text('ErrorCodeEnterAtLeastOneValidEmail')} (${text('ErrorCodeMayHaveSentInvitationToThisEmailBefore')})`;
    showPopup({ message });
    return true;
  };
