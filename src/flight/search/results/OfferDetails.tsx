/*
 * Turns an offer into the leg models that the popup shows, one for the leg and a second for a
 * bundled return.
 */
import { FlightDetailPopup } from '@/basket/flights/FlightDetailPopup';
import { createLegModel } from '@/basket/flights/legs';
import { useReportUnknownAirports } from '@/basket/flights/useReportUnknownAirports';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useNames } from '@/refdata/names';
import type { FlightOffer } from '../searchResults';

interface Props {
  /**
   * May be missing before an offer is picked; `legs` is then undefined.
   */
  readonly offer?: FlightOffer;
  readonly isReturn?: boolean;
  readonly isVisible: boolean;
  readonly closePopup: () => unknown;
}

export function OfferDetails({ offer, isReturn = false, isVisible, closePopup }: Props) {
  const inputs = { text: useText(), langCode: useSelector(userLanguage), names: useNames() };
  const back = offer?.bundledReturnLeg;
  // The hook must run on each render, so a hidden popup passes an empty list instead of skipping
  // the call.
  useReportUnknownAirports(isVisible && offer ? [...offer.leg.Segments, ...(back?.Segments ?? [])] : []);
  // The flag is true for an outbound leg; a bundled return always gets false.
  const legs = offer && [
    createLegModel(offer.leg, !isReturn, inputs),
    ...(back ? [createLegModel(back, false, inputs)] : []),
  ];
  return <FlightDetailPopup legs={legs} isVisible={isVisible} closePopup={closePopup} />;
}
