import { FirebaseLogBusAllocate } from '@/core/analytics';
import { withBusyOverlay } from '@/core/busyOverlay';
import { getLanguage, interpolate } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import { showMessage, showPopup } from '@/core/popups';
import type { Id } from '@/core/reply';
import type { Reply } from '@/core/requests';
import { queryApi } from '@/core/session';
import type { Thunk } from '@/core/state';
import { userLanguage } from '@/core/user';
import { SET_ALLOCATE_RESPONSE } from '../search/slice';
import type { BusTrip } from '../search/trip';
import { type BusTripDetails, busAllocate, seatAvailability, tripDetails, zelviTripDetails } from './api';
import { areSamePassengers, type SeatChoice, selectedSeats } from './seatSelection';

/** Fetches the seat maps of a trip. */
export const getDetails =
  (trip: BusTrip, searchReference: Id): Thunk<Promise<Reply<readonly BusTripDetails[]>>> =>
  (dispatch, getState) => {
    const langCode = userLanguage(getState());
    const tripReferenceList = trip.SubBusTrips.map(({ Reference }) => Reference);
    return dispatch(
      trip.IsZelviTrip && tripReferenceList.length > 1
        ? queryApi(zelviTripDetails, { searchReference, tripReferenceList, langCode })
        : queryApi(tripDetails, { searchReference, tripReference: trip.Reference, langCode }),
    );
  };

interface SeatSelection {
  readonly trip: BusTrip;
  readonly searchReference: Id;
  readonly seatMaps: readonly BusTripDetails[];
  /** One per seat map. */
  readonly choices: readonly SeatChoice[];
  /** On a slow connection, the user may close the seat page before the reply. */
  readonly isOpen: () => boolean;
}
/** Undefined after showing an error, or if the seat page was closed. */
type AllocationResult = 'allocated' | 'seatsGone' | undefined;

const checkSeatAvailability =
  (
    { Reference, Details, SeatBlocks }: BusTripDetails,
    choice: SeatChoice,
    isOpen: () => boolean,
  ): Thunk<Promise<'seatsFree' | 'seatsGone' | undefined>> =>
  async (dispatch, getState) => {
    const { data, failure } = await dispatch(
      queryApi(seatAvailability, {
        searchReference: Reference,
        tripReference: Details.Reference,
        langCode: userLanguage(getState()),
        selectedSeats: selectedSeats(SeatBlocks, choice),
      }),
    );
    if (!isOpen()) return;
    if (failure) return void dispatch(handleApiError(failure, 'checkSeatAvailability'));
    if (data.isAllowed) return 'seatsFree';
    showPopup({
      message: interpolate(dispatch(getLanguage('BusNotAvailableSeatsTextMobile')), data.notAvailableSeats),
    });
    return 'seatsGone';
  };

const allocateSeats =
  ({ trip, searchReference, seatMaps, choices, isOpen }: SeatSelection): Thunk<Promise<AllocationResult>> =>
  async (dispatch, getState) => {
    const langCode = userLanguage(getState());
    const legs = seatMaps.map(({ Details, SeatBlocks }, at) => ({
      tripReference: Details.Reference,
      isNextNight: trip.IsNextNight,
      selectedSeats: selectedSeats(SeatBlocks, choices[at]!),
    }));
    const { data, failure } = await dispatch(
      queryApi(
        busAllocate,
        legs.length > 1
          ? { searchReference, allocatedTrips: legs }
          : { searchReference: seatMaps[0]!.Reference, langCode, ...legs[0]! },
      ),
    );
    if (!isOpen()) return;
    if (failure) return void dispatch(handleApiError(failure, 'allocateSeats'));
    dispatch(SET_ALLOCATE_RESPONSE(data));
    dispatch(FirebaseLogBusAllocate(data));
    return 'allocated';
  };

const checkAndAllocateSeats =
  (selection: SeatSelection): Thunk<Promise<AllocationResult>> =>
  async (dispatch) => {
    const { seatMaps, choices, isOpen } = selection;
    for (const [at, seatMap] of seatMaps.entries()) {
      const availability = await dispatch(checkSeatAvailability(seatMap, choices[at]!, isOpen));
      if (availability !== 'seatsFree') return availability;
    }
    return dispatch(allocateSeats(selection));
  };

/** Checks that the seats are still free, one bus after the other, and holds them. */
export const onContinueClick =
  (selection: SeatSelection): Thunk<Promise<AllocationResult>> =>
  async (dispatch) => {
    if (!areSamePassengers(selection.choices)) return void dispatch(showMessage('ZelviBusGenderNotSameError'));
    return dispatch(withBusyOverlay(checkAndAllocateSeats(selection), 'takeSeats'));
  };
