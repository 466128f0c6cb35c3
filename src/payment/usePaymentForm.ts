import { useEffect, useEffectEvent, useState } from 'react';
import { useLive } from '@/core/live';
import { type RootState, useDispatch, useSelector } from '@/core/state';
import { useMemberDetails } from '@/core/useMemberDetails';
import { userCurrency, userIsMember } from '@/core/user';
import { pointToPrice } from '@/refdata/currency';
import { renewCampaign } from './bankCampaign';
import { canOfferCards, type LiveForm, planChoice, startForm, sumsOf } from './form';
import type { Purchase } from './purchase';
import { askForMailing, followOffer, loadPlans, loadSavedCards, lowerPoints } from './steps';

/** The payment form of a page. It lives as long as the page, also while the bank's lies over it. */
export function usePaymentForm(purchase: Purchase): LiveForm {
  const dispatch = useDispatch();
  const [form] = useState(startForm);
  const isMember = useSelector(userIsMember);
  useMemberDetails();
  const currency = useSelector(userCurrency);
  const { basketId, contact, pointsUpTo, code, plans, card } = purchase;
  // Each basket begins without plans, so that none is paid by another's; a new sum has new ones
  const basis = basketId && plans ? [basketId, currency, isMember, code?.total?.amount].join() : '';
  const renew = useEffectEvent(() => {
    void dispatch(loadPlans(purchase.basket?.()));
    void dispatch(renewCampaign(form, purchase));
  });
  useEffect(() => {
    if (basis) renew();
  }, [basis]);
  const hasCards = !!card?.canBeSaved && isMember;
  useEffect(() => {
    if (hasCards) void dispatch(loadSavedCards());
  }, [dispatch, hasCards]);
  useEffect(() => {
    if (contact) void dispatch(askForMailing(form, contact));
  }, [dispatch, form, contact]);
  const offersCards = purchase && canOfferCards(purchase);
  const follow = useEffectEvent(() => purchase && dispatch(followOffer(form, purchase)));
  useEffect(() => {
    if (offersCards !== undefined) follow();
  }, [offersCards]);
  const limit = pointsUpTo?.amount;
  const lower = useEffectEvent(() => dispatch(lowerPoints(form, purchase)));
  useEffect(() => {
    if (limit !== undefined) lower();
  }, [limit]);
  return form;
}

const payments = ({ Payment }: RootState) => Payment;
/** What the form's sums follow from; drawn again when one of them changes, and not at each letter. */
export function useKnown(purchase: Purchase) {
  const dispatch = useDispatch();
  const { savedCards: cards, plans } = useSelector(payments);
  const currency = useSelector(userCurrency);
  useSelector(({ StaticData }) => StaticData.currencyRates.values);
  return { purchase, cards, plans, currency, worthOf: (points: number) => dispatch(pointToPrice(points)) };
}
export function useSums(form: LiveForm, purchase: Purchase) {
  const chosen = useLive(form, (all) => all.chosen);
  const known = useKnown(purchase);
  return { chosen, ...planChoice(chosen, known), ...sumsOf(chosen, known) };
}
