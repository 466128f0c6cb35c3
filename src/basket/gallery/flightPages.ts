/*
 * Derives flight baskets of other stages from the one shared sample. Each is built by copying the
 * objects along the path that changes, so the sample stays as it is for its other users. In the
 * held basket the segment index picks the seat row, 12A and then 13A on a connection, and the
 * traveller index decides who has extra baggage.
 */
import type { FlightProduct } from '../flightBasket';
import type { FlightPurchase } from '../flights/groups';
import { flightBasket } from './flightSample';

/**
 * Gives all products one status. The further fields are spread last, so they win over the
 * product's own values and even over the status.
 */
const withStatus = (FlightStatus: string, more: Partial<FlightProduct> = {}) =>
  flightBasket.products.map((product) => ({ ...product, FlightStatus, ...more }));
const option = (allowance: object) => ({ SelectedOption: { Allowances: [allowance] } });
/**
 * Used twice for the first traveller's outbound flight, which gives 2 x 20, and once for the third
 * traveller's return. The other travellers get no outbound options, because spreading false adds
 * nothing.
 */
const heavy = option({ Amount: 20, Unit: '3' });
/**
 * Hand baggage on the return flight of all travellers, described by its size instead of an amount.
 */
const large = option({ Dimension: { MaxHeight: 55, MaxWidth: 40, MaxLength: 20, MeasurementType: 0 } });

/** Before the reservation, without passengers. */
export const allocated: FlightPurchase = {
  products: withStatus('Allocated'),
  routeLegs: flightBasket.routeLegs.map((leg) => ({ ...leg, RouteLegStatus: 'Allocated' })),
  notices: { ShowReturnMidnightFlightNotice: true, ShowVisaNotice: true },
};

/** A held reservation with packages, extra baggage, seats and meals. */
export const held: FlightPurchase = {
  ...flightBasket,
  products: withStatus('Reservation', { ReservationExpireDate: '2026-12-20T20:59:00' }).map((product) => ({
    ...product,
    Legs: product.Legs.map((leg) => ({
      ...leg,
      Segments: leg.Segments.map((segment, index) => ({
        ...segment,
        IsPromo: product.Id === 2,
        FlightAdditionalInfos: [
          { PassengerId: 1, SeatInfo: { Number: `${12 + index}A` }, CateringInfo: { MealName: 'Sebzeli makarna' } },
          { PassengerId: 2, SeatInfo: { Number: `${12 + index}B` } },
        ],
      })),
    })),
  })),
  passengers: flightBasket.passengers.map((passenger, index) => ({
    ...passenger,
    SelectedFlightPackage: { PackageName: 'ECOFLY', ...(!index && { SelectedBaggageOptions: [heavy, heavy] }) },
    SelectedReturnFlightPackage: {
      PackageName: 'SAVER PLUS',
      SelectedBaggageOptions: index === 2 ? [heavy] : [],
      SelectedHandBaggageOptions: [large],
    },
  })),
  flightSpecialNotes: [
    { GroupId: 1, Notes: [{ Title: 'Check-in', Content: '<li>Online check-in opens <b>48 hours</b> before.</li>' }] },
  ],
};

/** Changed outbound flight. */
export const changed: FlightPurchase = {
  ...flightBasket,
  products: flightBasket.products.map((product, index) => (index ? product : { ...product, FlightStatus: 'Reissue' })),
};

/** One direction on two tickets, with a guaranteed connection. */
export const connected: FlightPurchase = {
  ...flightBasket,
  products: flightBasket.products.map((product) => ({
    ...product,
    Legs: product.Legs.map((leg) => ({
      ...leg,
      Segments: leg.Segments.map((segment) => ({ ...segment, RouteLegId: 1 })),
    })),
  })),
  routeLegs: flightBasket.routeLegs
    .slice(0, 1)
    .map((leg) => ({ ...leg, RouteType: 'ZelviFlight', SearchTripType: 'OW' })),
};
