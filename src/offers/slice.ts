import { createAction, createReducer } from '@reduxjs/toolkit';
import type { CheckoutModel } from '@/basket/bus/busBasket';
import type { BasketModel } from '@/basket/flightBasket';
import type { HotelBasket } from '@/basket/hotel/stay';
import type { Id } from '@/core/reply';
import type { RootState } from '@/core/state';
import type { Offer, OffersResponse } from './offer';
import type { RecentBasketsResponse } from './recent/api';

/** A flight selected for a refund or a change. */
export interface ChosenFlight {
  readonly productId: Id;
  readonly isDeparture: boolean;
}
export type BoughtBasket = BasketModel | CheckoutModel | HotelBasket;
interface Operations {
  /** The bookings. Refunds also cover buses and hotels, whose pages may be open at the same time. */
  readonly basket: { readonly flight?: BasketModel; readonly bus?: CheckoutModel; readonly hotel?: HotelBasket };
  readonly newOffer: {
    readonly choosePassenger: { readonly passengers: readonly Id[] };
    readonly chooseFlights: { readonly flights: readonly ChosenFlight[] };
  };
  readonly offerHistory: { readonly offers?: readonly Offer[]; readonly timeoutInMin?: number };
}
interface RecentBaskets {
  readonly results: RecentBasketsResponse | null;
  /** Toggled to reload the list. */
  readonly refresh: boolean;
  /** Limits an operation to the products of the selected recent booking. */
  readonly products: readonly Id[] | null;
}
declare module '@/core/state' {
  interface SharedState {
    readonly refundOperations: Operations;
    readonly reissueOperations: Operations;
    readonly recentBaskets: RecentBaskets;
  }
}

export const SET_REFUND_OPERATION_ACTIVE_BASKET = createAction<BoughtBasket>('SET_REFUND_OPERATIONS_ACTIVE_BASKET');
export const SET_REFUND_OFFER_HISTORY = createAction<OffersResponse>('SET_REFUND_OFFER_HISTORY');
export const SET_REFUND_NEW_OFFER_PASSENGERS = createAction<readonly Id[]>('SET_REFUND_NEW_OFFER_PASSENGERS');
export const SET_REFUND_NEW_OFFER_FLIGHTS = createAction<readonly ChosenFlight[]>('SET_REFUND_NEW_OFFER_FLIGHTS');
export const SET_REISSUE_OPERATION_ACTIVE_BASKET = createAction<BoughtBasket>('SET_REISSUE_OPERATION_ACTIVE_BASKET');
export const SET_REISSUE_OFFER_HISTORY = createAction<OffersResponse>('SET_REISSUE_OFFER_HISTORY');
export const SET_REISSUE_NEW_OFFER_PASSENGERS = createAction<readonly Id[]>('SET_REISSUE_NEW_OFFER_PASSENGERS');
export const SET_REISSUE_NEW_OFFER_FLIGHTS = createAction<readonly ChosenFlight[]>('SET_REISSUE_NEW_OFFER_FLIGHTS');
export const SET_RECENT_BASKETS = createAction<RecentBasketsResponse>('SET_RECENT_BASKETS');
export const SET_RECENT_BASKETS_PRODUCTS = createAction<readonly Id[] | null>('SET_RECENT_BASKETS_PRODUCTS');
export const REFRESH_RECENT_BASKETS = createAction('REFRESH_RECENT_BASKETS');

interface Actions {
  readonly basket: typeof SET_REFUND_OPERATION_ACTIVE_BASKET;
  readonly history: typeof SET_REFUND_OFFER_HISTORY;
  readonly passengers: typeof SET_REFUND_NEW_OFFER_PASSENGERS;
  readonly flights: typeof SET_REFUND_NEW_OFFER_FLIGHTS;
}
const initialOperations: Operations = {
  basket: {},
  newOffer: { choosePassenger: { passengers: [] }, chooseFlights: { flights: [] } },
  offerHistory: {},
};
const getBasketByProduct = (basket: BoughtBasket): Operations['basket'] => {
  if ('routeLegs' in basket) return { flight: basket };
  return 'busSpecialNotes' in basket ? { bus: basket } : { hotel: basket };
};
const createOperationsReducer = ({ basket, history, passengers, flights }: Actions) =>
  createReducer(initialOperations, (on) =>
    on
      .addCase(basket, (state, { payload }) => ({
        ...state,
        basket: { ...state.basket, ...getBasketByProduct(payload) },
      }))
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
  refundOperations: createOperationsReducer({
    basket: SET_REFUND_OPERATION_ACTIVE_BASKET,
    history: SET_REFUND_OFFER_HISTORY,
    passengers: SET_REFUND_NEW_OFFER_PASSENGERS,
    flights: SET_REFUND_NEW_OFFER_FLIGHTS,
  }),
  reissueOperations: createOperationsReducer({
    basket: SET_REISSUE_OPERATION_ACTIVE_BASKET,
    history: SET_REISSUE_OFFER_HISTORY,
    passengers: SET_REISSUE_NEW_OFFER_PASSENGERS,
    flights: SET_REISSUE_NEW_OFFER_FLIGHTS,
  }),
  recentBaskets,
};

export const selectRefundedFlights = ({ Shared }: RootState) => Shared.refundOperations.basket.flight;
export const selectReissuedFlights = ({ Shared }: RootState) => Shared.reissueOperations.basket.flight;
export const selectCancelledBus = ({ Shared }: RootState) => Shared.refundOperations.basket.bus;
export const selectCancelledStay = ({ Shared }: RootState) => Shared.refundOperations.basket.hotel;
