import { getGroupedSegments } from '@/basket/flights/groups';
import { CLEAR_ALLOCATE_RESULT, CLEAR_LAST_CHOSEN_FLIGHT, SET_ALLOCATE_RESULT } from '@/basket/sharedActions';
import { FirebaseLogReservation } from '@/core/analytics';
import { handleApiError } from '@/core/errors';
import { latest, whileOpen } from '@/core/latest';
import { currentRouteName, navigate } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import { API_CALL, ask } from '@/core/session';
import type { Step } from '@/core/state';
import { type AllocateResult, flightAllocate, getProviderPassengerConstraints } from './calls';

const nextAllocation = latest();
export const openAllocation = whileOpen(nextAllocation);

/** Puts the chosen flights into a basket. When that fails it says why and leaves the page. */
export const allocate = (): Step<Promise<AllocateResult | undefined>> => async (dispatch, getState) => {
  const isNewest = nextAllocation();
  dispatch(CLEAR_ALLOCATE_RESULT());
  const { base, searchCriteria } = getState().Flight.search;
  const { chosenFlights } = base;
  if (!searchCriteria || !(chosenFlights.bundles ?? chosenFlights.departure)) return void dispatch(navigate('BACK'));
  const { data, failure } = await dispatch(API_CALL(flightAllocate, { chosenFlights, searchCriteria }));
  if (!isNewest()) return;
  if (failure) {
    void dispatch(handleApiError(failure, 'allocate'));
    dispatch(navigate('BACK'));
    return;
  }
  dispatch(SET_ALLOCATE_RESULT(data));
  dispatch(FirebaseLogReservation(searchCriteria.originDestination, data));
  if (data.products.some(({ HasPriceChanged }) => HasPriceChanged))
    dispatch(showMessage('ErrorCodePaymentPriceChangedError'));
  return data;
};

/** How long names may be; until it is known any length will do. */
export const getProviderConstraints = () => ask(getProviderPassengerConstraints, {});

/** Back from the form, by its header or by the phone: the results show their last step again. */
export const goBack =
  (from: 'FlightPassengers' | 'FlightSummary' = 'FlightPassengers'): Step<boolean> =>
  (dispatch) => {
    if (currentRouteName() !== from) return false;
    dispatch(CLEAR_LAST_CHOSEN_FLIGHT());
    dispatch(CLEAR_ALLOCATE_RESULT());
    return dispatch(navigate('BACK'));
  };

type Basket = Pick<AllocateResult, 'products' | 'routeLegs'>;
const isDomestic = ({ products }: Basket) => products.every(({ IsTurkishDomestic }) => IsTurkishDomestic);
export const needsPassports = (basket: AllocateResult) => basket.isPassportMandatory || !isDomestic(basket);
/** Two airlines share a mile card. It counts where one of them flies a whole direction of a domestic journey. */
export function mileAirlineOf(basket: Basket) {
  if (!isDomestic(basket)) return;
  const flown = getGroupedSegments(basket.products, basket.routeLegs).find(
    (group) => group.length && group.every(({ segment }) => ['TK', 'AJ'].includes(segment.MarketingAirline)),
  );
  return flown?.at(-1)?.segment.MarketingAirline;
}
