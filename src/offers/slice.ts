import { createAction, createReducer } from '@reduxjs/toolkit';
import type { CheckoutModel } from '@/basket/bus/busBasket';
import type { BasketModel } from '@/basket/flightBasket';
import type { RootState } from '@/core/state';
import type { HotelBooking } from './cancel/hotel';
import type { Offer, OffersReply } from './offer';
import type { RecentBasketsReply } from './recent/calls';

/** A product whose flights are to be given back or changed. */
export interface ChosenFlight {
  readonly productId: number;
  readonly isDeparture: boolean;
}
export type BoughtBasket = BasketModel | CheckoutModel | HotelBooking;
interface Operations {
  /** What the operation is about; a refund may be of a bus or a stay too. */
  readonly basket: { readonly response: BoughtBasket | null };
  readonly newOffer: {
    readonly choosePassenger: { readonly passengers: readonly number[] };
    readonly chooseFlights: { readonly flights: readonly ChosenFlight[] };
  };
  readonly offerHistory: { readonly offers?: readonly Offer[]; readonly timeoutInMin?: number };
}
interface RecentBaskets {
  readonly results: RecentBasketsReply | null;
  /** Only its change means something: the list shall load again. */
  readonly refresh: boolean;
  /** Those of the recent booking that was tapped: an operation concerns these alone. */
  readonly products: readonly number[] | null;
}
declare module '@/core/state' {
  interface SharedState {
    readonly refundOperations: Operations;
    readonly reissueOperations: Operations;
    readonly recentBaskets: RecentBaskets;
  }
}

export const SET_REFUND_OPERATION_ACTIVE_BASKET = createAction<BoughtBasket>('SET_REFUND_OPERATIONS_ACTIVE_BASKET');
export const SET_REFUND_OFFER_HISTORY = createAction<OffersReply>('SET_REFUND_OFFER_HISTORY');
export const SET_REFUND_NEW_OFFER_PASSENGERS = createAction<readonly number[]>('SET_REFUND_NEW_OFFER_PASSENGERS');
export const SET_REFUND_NEW_OFFER_FLIGHTS = createAction<readonly ChosenFlight[]>('SET_REFUND_NEW_OFFER_FLIGHTS');
export const SET_REISSUE_OPERATION_ACTIVE_BASKET = createAction<BoughtBasket>('SET_REISSUE_OPERATION_ACTIVE_BASKET');
export const SET_REISSUE_OFFER_HISTORY = createAction<OffersReply>('SET_REISSUE_OFFER_HISTORY');
export const SET_REISSUE_NEW_OFFER_PASSENGERS = createAction<readonly number[]>('SET_REISSUE_NEW_OFFER_PASSENGERS');
export const SET_REISSUE_NEW_OFFER_FLIGHTS = createAction<readonly ChosenFlight[]>('SET_REISSUE_NEW_OFFER_FLIGHTS');
export const SET_RECENT_BASKETS = createAction<RecentBasketsReply>('SET_RECENT_BASKETS');
export const SET_RECENT_BASKETS_PRODUCTS = createAction<readonly number[] | null>('SET_RECENT_BASKETS_PRODUCTS');
export const REFRESH_RECENT_BASKETS = createAction('REFRESH_RECENT_BASKETS');

interface Actions {
  readonly basket: typeof SET_REFUND_OPERATION_ACTIVE_BASKET;
  readonly history: typeof SET_REFUND_OFFER_HISTORY;
  readonly passengers: typeof SET_REFUND_NEW_OFFER_PASSENGERS;
  readonly flights: typeof SET_REFUND_NEW_OFFER_FLIGHTS;
}
const start: Operations = {
  basket: { response: null },
  newOffer: { choosePassenger: { passengers: [] }, chooseFlights: { flights: [] } },
  offerHistory: {},
};
const operations = ({ basket, history, passengers, flights }: Actions) =>
  createReducer(start, (on) =>
    on
      .addCase(basket, (state, { payload: response }) => ({ ...state, basket: { response } }))
      .addCase(history, (state, { payload: { Offers: offers, TimeoutInMinutes: timeoutInMin } }) => ({
        ...state,
        offerHistory: { offers, timeoutInMin },
      }))
      .addCase(passengers, (state, { payload }) => ({
        ...state,
        newOffer: { ...state.newOffer, choosePassenger: { passengers: payload } },
      }))
      .addCase(flights, (state, { payload }) => ({
        ...state,
        newOffer: { ...state.newOffer, chooseFlights: { flights: payload } },
      })),
  );

const recentBaskets = createReducer<RecentBaskets>({ results: null, refresh: false, products: null }, (on) =>
  on
    .addCase(SET_RECENT_BASKETS, (state, { payload: results }) => ({ ...state, results }))
    .addCase(SET_RECENT_BASKETS_PRODUCTS, (state, { payload: products }) => ({ ...state, products }))
    .addCase(REFRESH_RECENT_BASKETS, (state) => ({ ...state, refresh: !state.refresh })),
);

export const Shared = {
  refundOperations: operations({
    basket: SET_REFUND_OPERATION_ACTIVE_BASKET,
    history: SET_REFUND_OFFER_HISTORY,
    passengers: SET_REFUND_NEW_OFFER_PASSENGERS,
    flights: SET_REFUND_NEW_OFFER_FLIGHTS,
  }),
  reissueOperations: operations({
    basket: SET_REISSUE_OPERATION_ACTIVE_BASKET,
    history: SET_REISSUE_OFFER_HISTORY,
    passengers: SET_REISSUE_NEW_OFFER_PASSENGERS,
    flights: SET_REISSUE_NEW_OFFER_FLIGHTS,
  }),
  recentBaskets,
};

/** The flights that an operation is about; none while it is about something else. */
const flightsIn = ({ basket: { response } }: Operations) =>
  response && 'routeLegs' in response ? response : undefined;
export const refundedFlights = ({ Shared: { refundOperations } }: RootState) => flightsIn(refundOperations);
export const reissuedFlights = ({ Shared: { reissueOperations } }: RootState) => flightsIn(reissueOperations);
export const cancelledBus = ({ Shared: { refundOperations } }: RootState) => {
  const { response } = refundOperations.basket;
  return response && 'busSpecialNotes' in response ? response : undefined;
};
export const cancelledStay = ({ Shared: { refundOperations } }: RootState) => {
  const { response } = refundOperations.basket;
  return response && !('products' in response) ? response : undefined;
};
