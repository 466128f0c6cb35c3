import { FirebaseLogBusAllocate } from '@/core/analytics';
import { busily } from '@/core/busy';
import { fill, getLanguage } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import { showMessage, showPopup } from '@/core/popups';
import { API_CALL } from '@/core/session';
import type { Step } from '@/core/state';
import { userLanguage } from '@/core/user';
import { SET_ALLOCATE_RESPONSE } from '../search/slice';
import type { BusTrip } from '../search/trip';
import { type BusTripDetails, busAllocate, seatAvailability, tripDetails, zelviTripDetails } from './calls';
import { areSamePeople, type Choice, selectedSeats } from './plan';

/** The plans of a trip's buses; nothing after a failure, which is told. */
export const getDetails =
  (trip: BusTrip, searchReference: string): Step<Promise<readonly BusTripDetails[] | undefined>> =>
  async (dispatch, getState) => {
    const langCode = userLanguage(getState());
    const tripReferenceList = trip.SubBusTrips.map(({ Reference }) => Reference);
    const { data, failure } = await dispatch(
      trip.IsZelviTrip && tripReferenceList.length > 1
        ? API_CALL(zelviTripDetails, { searchReference, tripReferenceList, langCode })
        : API_CALL(tripDetails, { searchReference, tripReference: trip.Reference, langCode }),
    );
    if (failure) void dispatch(handleApiError(failure, 'getDetails'));
    return data;
  };

interface Chosen {
  readonly trip: BusTrip;
  readonly searchReference: string;
  readonly plans: readonly BusTripDetails[];
  /** For each plan. */
  readonly choices: readonly Choice[];
}
type Outcome = 'allocated' | 'seatsGone' | undefined;

const checkSeatAvailability =
  ({ Reference, Details, SeatBlocks }: BusTripDetails, choice: Choice): Step<Promise<Outcome>> =>
  async (dispatch, getState) => {
    const { data, failure } = await dispatch(
      API_CALL(seatAvailability, {
        searchReference: Reference,
        tripReference: Details.Reference,
        langCode: userLanguage(getState()),
        selectedSeats: selectedSeats(SeatBlocks, choice),
      }),
    );
    if (failure) return void dispatch(handleApiError(failure, 'checkSeatAvailability'));
    if (data.isAllowed) return 'allocated';
    showPopup({ message: fill(dispatch(getLanguage('BusNotAvailableSeatsTextMobile')), data.notAvailableSeats) });
    return 'seatsGone';
  };

const allocateSeats =
  ({ trip, searchReference, plans, choices }: Chosen): Step<Promise<Outcome>> =>
  async (dispatch, getState) => {
    const langCode = userLanguage(getState());
    const legs = plans.map(({ Details, SeatBlocks }, at) => ({
      tripReference: Details.Reference,
      isNextNight: trip.IsNextNight,
      selectedSeats: selectedSeats(SeatBlocks, choices[at]!),
    }));
    const { data, failure } = await dispatch(
      API_CALL(
        busAllocate,
        legs.length > 1
          ? { searchReference, allocatedTrips: legs }
          : { searchReference: plans[0]!.Reference, langCode, ...legs[0]! },
      ),
    );
    if (failure) return void dispatch(handleApiError(failure, 'allocateSeats'));
    dispatch(SET_ALLOCATE_RESPONSE(data));
    dispatch(FirebaseLogBusAllocate(data));
    return 'allocated';
  };

const takeSeats =
  (chosen: Chosen): Step<Promise<Outcome>> =>
  async (dispatch) => {
    for (const [at, plan] of chosen.plans.entries()) {
      const outcome = await dispatch(checkSeatAvailability(plan, chosen.choices[at]!));
      if (outcome !== 'allocated') return outcome;
    }
    return dispatch(allocateSeats(chosen));
  };

/** Checks that the seats are still free, one bus after the other, and holds them. */
export const onContinueClick =
  (chosen: Chosen): Step<Promise<Outcome>> =>
  async (dispatch) => {
    if (!areSamePeople(chosen.choices)) return void dispatch(showMessage('ZelviBusGenderNotSameError'));
    return dispatch(busily(takeSeats(chosen), 'takeSeats'));
  };
