import type { TravelForm } from '@/basket/travellers/travelForm';
import type { IdentityModel } from '@/basket/travellers/traveller';
import type { Live } from '@/core/live';
import type { Step } from '@/core/state';
import { userIsMember } from '@/core/user';

type People = Pick<TravelForm, 'travellers' | 'contact'>;
/** Who was typed for flights that haven't been bought. It stands nowhere but here, and goes when the app closes. */
let kept: (People & { readonly member?: number }) | undefined;
let bought: number | string | undefined;
/** Their flights are paid. */
export const forgetTyped = (basketId: number | string) => {
  kept = undefined;
  bought = basketId;
};

const memberNow = (): Step<number | undefined> => (_, getState) =>
  userIsMember(getState()) ? getState().SessionTracer.user.authData.userId : undefined;

/** Leaving a form or its reservation loses nobody. */
export const keepTyped =
  (form: Live<TravelForm>, basketId: number | string): Step =>
  (dispatch) => {
    const { travellers, contact, filledIn } = form.get();
    if (basketId === bought) return;
    if (travellers === filledIn.travellers && contact === filledIn.contact) return;
    kept = { travellers, contact, member: dispatch(memberNow()) };
  };

/** The next form begins with the same people: each takes the place of one of his type. */
export const recallTyped =
  (form: Live<TravelForm>): Step =>
  (dispatch) => {
    if (!kept) return;
    // Somebody else is at the phone
    if (kept.member !== undefined && kept.member !== dispatch(memberNow())) {
      kept = undefined;
      return;
    }
    const { contact, travellers } = kept;
    const left = new Set<IdentityModel>(travellers);
    form.change((old) => ({
      ...old,
      contact,
      travellers: old.travellers.map((each) => {
        const same = [...left].find(({ paxType }) => paxType === each.paxType);
        if (!same) return each;
        left.delete(same);
        return { ...same, tickets: each.tickets };
      }),
    }));
  };
