import { getGroupedSegments } from '@/basket/flights/groups';
import { CLEAR_ALLOCATE_RESULT, CLEAR_LAST_CHOSEN_FLIGHT, SET_ALLOCATE_RESULT } from '@/basket/sharedActions';
import { FirebaseLogReservation } from '@/core/analytics';
import type { Day } from '@/core/day';
import { handleApiError } from '@/core/errors';
import { closeScreen, currentRouteName, navigate } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import { createRequestGuard, discardOnClose } from '@/core/requestGuard';
import { queryApi } from '@/core/session';
import type { Thunk } from '@/core/state';
import { type AllocateResult, flightAllocate, getProviderPassengerConstraints } from './api';

const startAllocationRequest = createRequestGuard();
export const discardAllocationOnClose = discardOnClose(startAllocationRequest);

type AllocationScreen = 'FlightPassengers' | 'FlightSummary';
/** Creates a basket with the selected flights. On an error, shows it and closes the screen. */
export const allocate =
  (screen: AllocationScreen = 'FlightPassengers'): Thunk<Promise<AllocateResult | undefined>> =>
  async (dispatch, getState) => {
    const isNewest = startAllocationRequest();
    dispatch(CLEAR_ALLOCATE_RESULT());
    const { base, searchCriteria } = getState().Flight.search;
    const { chosenFlights } = base;
    if (!searchCriteria || !(chosenFlights.bundles ?? chosenFlights.departure))
      return void dispatch(closeScreen(screen));
    const { data, failure } = await dispatch(queryApi(flightAllocate, { chosenFlights, searchCriteria }));
    if (!isNewest()) return;
    if (failure) {
      void dispatch(handleApiError(failure, 'allocate'));
      dispatch(closeScreen(screen));
      return;
    }
    dispatch(SET_ALLOCATE_RESULT(data));
    dispatch(FirebaseLogReservation(searchCriteria.originDestination, data));
    if (data.products.some(({ HasPriceChanged }) => HasPriceChanged))
      dispatch(showMessage('ErrorCodePaymentPriceChangedError'));
    return data;
  };

/** Fetches the maximum name lengths. */
export const getProviderConstraints = () => queryApi(getProviderPassengerConstraints, {});

/** Returns to the results, where the last flight can be chosen again. */
export const goBack =
  (from: AllocationScreen = 'FlightPassengers'): Thunk<boolean> =>
  (dispatch) => {
    if (currentRouteName() !== from) return false;
    dispatch(CLEAR_LAST_CHOSEN_FLIGHT());
    dispatch(CLEAR_ALLOCATE_RESULT());
    return dispatch(navigate('BACK'));
  };

type Basket = Pick<AllocateResult, 'products' | 'routeLegs'>;
const isDomestic = ({ products }: Basket) => products.every(({ IsTurkishDomestic }) => IsTurkishDomestic);
export const needsPassports = (basket: AllocateResult) => basket.isPassportMandatory || !isDomestic(basket);
export const getLastFlightDay = ({ products }: Basket): Day | undefined =>
  products
    .flatMap(({ Legs }) => Legs.flatMap(({ Segments }) => Segments.map(({ DepartureDate }) => DepartureDate)))
    .sort()
    .at(-1)
    ?.slice(0, 10);
/** TK and AJ share a mile card, valid if they fly a whole direction of a domestic trip. */
export function getMileAirline(basket: Basket) {
  if (!isDomestic(basket)) return;
  const flown = getGroupedSegments(basket.products, basket.routeLegs).find(
    (group) => group.length && group.every(({ segment }) => ['TK', 'AJ'].includes(segment.MarketingAirline)),
  );
  return flown?.at(-1)?.segment.MarketingAirline;
}
