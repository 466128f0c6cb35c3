import { BasketModel } from '@/basket/flightBasket';
import { getFare } from '@/basket/prices/fare';
import type { ReserveResult } from '@/basket/reservation';
import { amount, boolean, number, record } from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import {
  URL_APPLY_DISCOUNT_WITH_CAMPAIGN_CODE,
  URL_FLIGHT_ALLOCATE,
  URL_FLIGHT_RESERVE,
  URL_PROVIDER_PASSENGER_CONSTRAINTS,
  URL_REMOVE_DISCOUNT_WITH_CAMPAIGN_CODE,
} from '@/core/settings';
import type { RootState } from '@/core/state';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import { getSearchForm } from '@/criteria/flightSearchForm';
import { discountCalls } from '@/payment/discountCalls';

type ChosenFlights = RootState['Flight']['search']['base']['chosenFlights'];

/** Whether the basket has products, a price and tickets. */
const isCompleteBasket = ({ products }: BasketModel) =>
  getFare(products).amount > 0 && products.every(({ Legs, Tickets }) => Legs.length && Tickets.length);

/** The basket with the selected flights. */
export interface AllocateResult
  extends Pick<BasketModel, 'basketId' | 'products' | 'notices' | 'routeLegs' | 'flightSpecialNotes'> {
  readonly isPassportMandatory: boolean;
}
const AllocateFields = record({ IsPassportMandatory: boolean });
const parseAllocation = (body: unknown): AllocateResult | undefined => {
  const basket = BasketModel(body);
  if (!basket || !isCompleteBasket(basket)) return;
  const { basketId, products, notices, routeLegs, flightSpecialNotes } = basket;
  const isPassportMandatory = !!AllocateFields(body)?.IsPassportMandatory;
  return { basketId, products, notices, routeLegs, flightSpecialNotes, isPassportMandatory };
};

/** Flights selected separately use the id of the departure. */
const AllocateForm = ({ bundles, departure, return: back }: ChosenFlights) => {
  const offer = bundles ?? departure;
  return {
    Id: offer?.id,
    ReferenceId: offer?.refId,
    SelectedFlightLegs: [offer?.leg, bundles ? bundles.bundledReturnLeg : back?.leg].flatMap((leg) =>
      leg ? { Id: leg.Id, ReferenceId: leg.ReferenceId } : [],
    ),
  };
};
interface AllocateArgs {
  readonly chosenFlights: ChosenFlights;
  readonly searchCriteria: FlightSearchCriteria;
}
export const flightAllocate = ({ chosenFlights, searchCriteria }: AllocateArgs, header: SecurityHeaderModel) =>
  post(
    URL_FLIGHT_ALLOCATE,
    header,
    {
      AllocateForm: AllocateForm(chosenFlights),
      ResponseMask: { IncludeProducts: true },
      SearchForm: getSearchForm(searchCriteria),
    },
    parseAllocation,
    { needsBody: true },
  );

/** 40 unless the airline has a limit. */
const NameLength = (value: unknown) => amount(value) || 40;
const ConstraintsResponse = record({
  ProviderConstraint: record({
    FirstNameMaxLength: NameLength,
    LastNameMaxLength: NameLength,
    FullNameMaxLength: NameLength,
  }),
});
/** Maximum name lengths. */
export const getProviderPassengerConstraints = (_: unknown, header: SecurityHeaderModel) =>
  post(URL_PROVIDER_PASSENGER_CONSTRAINTS, header, {}, (body) => {
    const constraints = ConstraintsResponse(body)?.ProviderConstraint;
    return (
      constraints && {
        first: constraints.FirstNameMaxLength,
        last: constraints.LastNameMaxLength,
        full: constraints.FullNameMaxLength,
      }
    );
  });

const ReserveFields = record({ PreviousReservationThreshold: number });
const parseReservation = (body: unknown): ReserveResult | undefined => {
  const basket = BasketModel(body);
  return basket?.passengers.length && isCompleteBasket(basket)
    ? { ...basket, previousReservationCount: ReserveFields(body)?.PreviousReservationThreshold }
    : undefined;
};
export const flightReserve = (request: object, header: SecurityHeaderModel) =>
  post(URL_FLIGHT_RESERVE, header, request, parseReservation, { needsBody: true });

export const { apply: applyDiscountWithCampaignCode, remove: removeDiscountWithCampaignCode } = discountCalls(
  URL_APPLY_DISCOUNT_WITH_CAMPAIGN_CODE,
  URL_REMOVE_DISCOUNT_WITH_CAMPAIGN_CODE,
);
