import { useLayoutEffect } from 'react';
import type { Live } from '@/core/live';
import { type Step, useDispatch } from '@/core/state';
import { userIsMember } from '@/core/user';
import type { TravelForm } from './travelForm';
import type { IdentityModel } from './traveller';

type Typed = Pick<TravelForm, 'travellers' | 'contact' | 'mailing'>;

const memberNow = (): Step<number | undefined> => (_, getState) =>
  userIsMember(getState()) ? getState().SessionTracer.user.authData.userId : undefined;

/** A bus seat is a man's or a woman's, so only one of them can take the other's place. */
const fits = (seat: IdentityModel, person: IdentityModel) =>
  person.paxType === seat.paxType && (!seat.tickets[0]?.seatNumber || person.gender === seat.gender);

function typedPeople() {
  /** Who was typed for what hasn't been bought. It stands nowhere but here, and goes when the app closes. */
  let kept: (Typed & { readonly member?: number }) | undefined;
  let bought: number | string | undefined;
  return {
    /** Their tickets are paid. */
    forget: (basketId: number | string) => {
      kept = undefined;
      bought = basketId;
    },
    /** Leaving a form loses nobody. */
    keep:
      (form: Live<TravelForm>, basketId: number | string): Step =>
      (dispatch) => {
        const { travellers, contact, mailing, filledIn } = form.get();
        if (basketId === bought) return;
        if (travellers === filledIn.travellers && contact === filledIn.contact && mailing.isAccepted) return;
        kept = { travellers, contact, mailing, member: dispatch(memberNow()) };
      },
    /** The next form begins with the same people: each takes the place of one of his kind. */
    recall:
      (form: Live<TravelForm>): Step =>
      (dispatch) => {
        if (!kept) return;
        // Somebody else is at the phone
        if (kept.member !== undefined && kept.member !== dispatch(memberNow())) {
          kept = undefined;
          return;
        }
        const { contact, travellers, mailing } = kept;
        const left = new Set<IdentityModel>(travellers);
        form.change((old) => ({
          ...old,
          contact,
          mailing,
          travellers: old.travellers.map((each) => {
            const same = [...left].find((person) => fits(each, person));
            if (!same) return each;
            left.delete(same);
            return { ...same, tickets: each.tickets };
          }),
        }));
      },
  };
}
export const typed = { flight: typedPeople(), bus: typedPeople(), hotel: typedPeople() };

/** A page's form begins with who was typed on the one before, and hands them on. */
export function useTyped(product: keyof typeof typed, form: Live<TravelForm>, basketId: number | string) {
  const dispatch = useDispatch();
  useLayoutEffect(() => {
    dispatch(typed[product].recall(form));
    return () => dispatch(typed[product].keep(form, basketId));
  }, [dispatch, product, form, basketId]);
}
