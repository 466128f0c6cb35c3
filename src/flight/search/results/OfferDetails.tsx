import { FlightDetailPopup } from '@/basket/flights/FlightDetailPopup';
import { legModel } from '@/basket/flights/legs';
import { useUnknownAirports } from '@/basket/flights/useUnknownAirports';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useNames } from '@/refdata/names';
import type { FlightOffer } from '../searchResults';

interface Props {
  readonly offer?: FlightOffer | null;
  /** The offer is a way back. */
  readonly isReturn?: boolean;
  readonly isVisible: boolean;
  readonly closePopup: () => unknown;
}

/** All about an offer that its card has no room for. */
export function OfferDetails({ offer, isReturn = false, isVisible, closePopup }: Props) {
  const inputs = { text: useText(), langCode: useSelector(userLanguage), names: useNames() };
  const back = offer?.bundledReturnLeg;
  useUnknownAirports(isVisible && offer ? [...offer.leg.Segments, ...(back?.Segments ?? [])] : []);
  const legs = offer && [legModel(offer.leg, !isReturn, inputs), ...(back ? [legModel(back, false, inputs)] : [])];
  return <FlightDetailPopup legs={legs ?? undefined} isVisible={isVisible} closePopup={closePopup} />;
}
