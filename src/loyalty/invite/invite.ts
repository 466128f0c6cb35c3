import { withBusyOverlay } from '@/core/busyOverlay';
import { getLanguage } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import { showPopup } from '@/core/popups';
import { list, record, required, string } from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { mayHaveSucceeded } from '@/core/serverError';
import { queryApi } from '@/core/session';
import { URL_SEND_INVITATION } from '@/core/settings';
import type { Thunk } from '@/core/state';

interface InvitationArgs {
  readonly emails: readonly string[];
  readonly languageCode: string;
}
const Emails = list(string);
const InvitationResponse = record({
  /** Absent if nobody was invited. */
  InsertedEmails: required((value) => (value ? Emails(value) : [])),
});
const sendInvitations = (args: InvitationArgs, header: SecurityHeaderModel) =>
  post(
    URL_SEND_INVITATION,
    header,
    args,
    (body, _, isRepeat) => {
      const invited = InvitationResponse(body)?.InsertedEmails;
      return invited && { invited, isRepeat };
    },
    { needsBody: true },
  );

/**
 * Invitations whose response was lost, by member and address. If they were sent, the server doesn't confirm them again.
 */
const possiblyInvited = new Set<string>();
/** Returns true unless the request failed. */
export const invitePeople =
  (emails: readonly string[]): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { languageCode, authData } = getState().SessionTracer.user;
    const getKey = (email: string) => `${authData.userId} ${email}`;
    const reply = await dispatch(withBusyOverlay(queryApi(sendInvitations, { emails, languageCode }), 'invitePeople'));
    if (!reply) return false;
    if (reply.failure) {
      if (mayHaveSucceeded(reply.failure)) for (const email of emails) possiblyInvited.add(getKey(email));
      void dispatch(handleApiError(reply.failure, 'invitePeople'));
      return false;
    }
    const text = (key: string) => dispatch(getLanguage(key)) ?? '';
    const alreadyInvited = emails.filter((email) => reply.data.isRepeat || possiblyInvited.has(getKey(email)));
    for (const email of emails) possiblyInvited.delete(getKey(email));
    const invited = [...new Set([...reply.data.invited, ...alreadyInvited])];
    const message = invited.length
      ? `${text('SuccessCodeInvitationEmailsSent')} ${invited.join(', ')}`
      : `${text('ErrorCodeEnterAtLeastOneValidEmail')} (${text('ErrorCodeMayHaveSentInvitationToThisEmailBefore')})`;
    showPopup({ message });
    return true;
  };
