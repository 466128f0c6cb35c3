import { BasketModel, type BasketReply } from '@/basket/flightBasket';
import type { ReserveResult } from '@/basket/reservation';
import { hasPrice, readWhole } from '@/basket/whole';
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

/** A basket without flights, their price, or tickets for them, is none. */
const isWhole = ({ Products }: BasketReply) =>
  !!Products &&
  hasPrice(Products) &&
  Products.every(({ Tickets }) => !!(Tickets as typeof Tickets | undefined)?.length);

/** What the agency holds for the chosen flights. */
export interface AllocateResult
  extends Pick<BasketModel, 'basketId' | 'products' | 'notices' | 'routeLegs' | 'flightSpecialNotes'> {
  readonly isPassportMandatory: boolean;
}
interface AllocateReply extends BasketReply {
  readonly IsPassportMandatory?: boolean;
}
const AllocateResult = (reply: AllocateReply): AllocateResult => {
  const { basketId, products, notices, routeLegs, flightSpecialNotes } = BasketModel(reply);
  const isPassportMandatory = reply.IsPassportMandatory === true;
  return { basketId, products, notices, routeLegs, flightSpecialNotes, isPassportMandatory };
};

/** Flights chosen one by one are named by the first of them. */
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
interface Chosen {
  readonly chosenFlights: ChosenFlights;
  readonly searchCriteria: FlightSearchCriteria;
}
export const flightAllocate = ({ chosenFlights, searchCriteria }: Chosen, header: SecurityHeaderModel) =>
  post(
    URL_FLIGHT_ALLOCATE,
    header,
    {
      AllocateForm: AllocateForm(chosenFlights),
      ResponseMask: { IncludeProducts: true },
      SearchForm: getSearchForm(searchCriteria),
    },
    (body: AllocateReply) => (isWhole(body) ? AllocateResult(body) : undefined),
    { needsBody: true },
  );

interface ConstraintsReply {
  readonly ProviderConstraint?: {
    readonly FirstNameMaxLength?: number;
    readonly LastNameMaxLength?: number;
    readonly FullNameMaxLength?: number;
  } | null;
}
/** How long names may be. */
export const getProviderPassengerConstraints = (_: unknown, header: SecurityHeaderModel) =>
  post(URL_PROVIDER_PASSENGER_CONSTRAINTS, header, {}, (body?: ConstraintsReply) => {
    const limit = (told = 0) => (told > 0 ? told : 40);
    const told = body?.ProviderConstraint;
    return (
      told && {
        first: limit(told.FirstNameMaxLength),
        last: limit(told.LastNameMaxLength),
        full: limit(told.FullNameMaxLength),
      }
    );
  });

interface ReserveReply extends BasketReply {
  readonly PreviousReservationThreshold?: number;
}
export const flightReserve = (request: object, header: SecurityHeaderModel) =>
  post(
    URL_FLIGHT_RESERVE,
    header,
    request,
    readWhole((body: ReserveReply): ReserveResult | undefined =>
      isWhole(body) ? { ...BasketModel(body), previousReservationCount: body.PreviousReservationThreshold } : undefined,
    ),
    { needsBody: true },
  );

export const { apply: applyDiscountWithCampaignCode, remove: removeDiscountWithCampaignCode } = discountCalls(
  URL_APPLY_DISCOUNT_WITH_CAMPAIGN_CODE,
  URL_REMOVE_DISCOUNT_WITH_CAMPAIGN_CODE,
);
