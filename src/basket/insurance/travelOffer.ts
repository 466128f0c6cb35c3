import { useEffect, useEffectEvent, useState } from 'react';
import { handleApiError } from '@/core/errors';
import { latest } from '@/core/latest';
import { type Live, useLive } from '@/core/live';
import { Error as ServerError } from '@/core/serverError';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { userIsMember } from '@/core/user';
import type { Money } from '@/refdata/money';
import { useCountries } from '@/refdata/pickers';
import type { InsuranceProductEntityModel } from '../travelInsurance';
import type { TravelForm } from '../travellers/travelForm';

interface Category {
  readonly DynamicCategoryHeader?: string;
  readonly DynamicCategoryContentList?:
    | readonly { readonly DynamicCategoryContentHeader?: string; readonly DynamicCategoryContentAmount?: string }[]
    | null;
}
/** What the insurer offers, as the reply tells it. */
export interface TravelInsuranceQuote {
  readonly ChargeAmount: number;
  readonly ChargeCurrency: string;
  readonly InsuredCount?: number;
  readonly DynamicContent: {
    readonly ProductInformation: { readonly Declaration?: { readonly [name: string]: string } | null };
    readonly InsuredPassengers?: readonly { readonly FirstName?: string; readonly LastName?: string }[] | null;
    readonly PopUpInformation: {
      readonly PopUpHeader?: string;
      readonly DynamicPopUpInformationContent: { readonly DynamicPopUpInformationCategories: readonly Category[] };
    };
  };
}
/** The basket it is offered for. */
interface Basket {
  /** Absent before the reservation. */
  readonly insuranceProducts?: readonly InsuranceProductEntityModel[] | null;
  readonly products: readonly { readonly FlightStatus?: string }[];
}
export interface TravelInsuranceModel {
  /** How it begins: before the reservation every new offer is ticked. */
  readonly isSelected: boolean;
  readonly price: Money;
  readonly insuredCount: number;
  /** As the insurer tells them after the reservation. */
  readonly insured: readonly string[];
  readonly declarations: readonly string[];
  readonly cover: { readonly title: string; readonly parts: readonly { title: string; lines: readonly string[] }[] };
}

/** Fails on a quote without its price or content, and for a basket that is told to have no insurances at all. */
export function TravelInsuranceModel(quote: TravelInsuranceQuote, { insuranceProducts, products }: Basket) {
  if (insuranceProducts === null) throw new Error('The basket has no insurance products');
  if (!quote.ChargeAmount || !quote.ChargeCurrency) throw new Error('The insurance has no price');
  const { ProductInformation, InsuredPassengers, PopUpInformation } = quote.DynamicContent;
  const isAllocated = products.some(({ FlightStatus }) => FlightStatus === 'Allocated');
  const insured = isAllocated ? [] : (InsuredPassengers ?? []).filter(({ FirstName }) => FirstName);
  return {
    isSelected: !insuranceProducts || !!insuranceProducts[0]?.IsSelected,
    price: { amount: quote.ChargeAmount, currency: quote.ChargeCurrency },
    insuredCount: quote.InsuredCount ?? 0,
    insured: insured.map(({ FirstName, LastName }) => `${FirstName} ${LastName ?? ''}`.trim()),
    declarations: Object.values(ProductInformation.Declaration ?? {}),
    cover: {
      title: PopUpInformation.PopUpHeader ?? '',
      parts: PopUpInformation.DynamicPopUpInformationContent.DynamicPopUpInformationCategories.map((part) => ({
        title: part.DynamicCategoryHeader ?? '',
        lines: (part.DynamicCategoryContentList ?? []).map((line) =>
          `${line.DynamicCategoryContentHeader ?? ''} ${line.DynamicCategoryContentAmount ?? ''}`.trim(),
        ),
      })),
    },
  } satisfies TravelInsuranceModel;
}

/** An offer that can't be read is none; only the log hears of it. */
export const readOffer =
  (quote: TravelInsuranceQuote, basket: Basket): Step<TravelInsuranceModel | undefined> =>
  (dispatch) => {
    try {
      return TravelInsuranceModel(quote, basket);
    } catch (failure) {
      const error = ServerError({ Message: `${failure}` });
      void dispatch(handleApiError(error, 'TravelInsuranceModel', undefined, true));
    }
  };

interface Asked {
  readonly basket: Basket;
  /** Quotes the offer; null: there is none, undefined: nobody answered. */
  readonly ask: () => Step<Promise<TravelInsuranceQuote | null | undefined>>;
  /** Another text asks anew: others are to be insured. An empty one asks nothing. */
  readonly of: string;
  /** What is known already: it stands until an answer comes. */
  readonly start?: TravelInsuranceModel | null;
}
export interface OfferedTravelInsurance {
  readonly offer: TravelInsuranceModel;
  readonly isSelected: boolean;
  readonly toggle: () => unknown;
}
/** The travel insurance that is offered, if any, and whether it is taken. Only the newest answer counts. */
export function useTravelInsurance({ basket, ask, of, start }: Asked): OfferedTravelInsurance | undefined {
  const dispatch = useDispatch();
  const [offer, setOffer] = useState(start ?? undefined);
  const [chosen, setChosen] = useState<boolean>();
  const [next] = useState(latest);
  const isSelected = chosen ?? !!offer?.isSelected;
  const quote = useEffectEvent(async () => {
    const isNewest = next();
    const answer = await dispatch(ask());
    if (!isNewest() || (start && answer === undefined)) return;
    setOffer(answer ? dispatch(readOffer(answer, basket)) : undefined);
  });
  useEffect(() => {
    if (of) void quote();
    return () => void next();
  }, [of, next]);
  return offer && { offer, isSelected, toggle: () => setChosen(!isSelected) };
}

/** The same for a page's forms: asked anew when others are to be insured. Without a Turkish number there is nobody to. */
export function useFormInsurance(form: Live<TravelForm>, asked: Omit<Asked, 'of'>) {
  const insured = useLive(form, (all) => all.insured);
  const isMember = useSelector(userIsMember);
  const turkish = useCountries().flatMap(({ code, zipCode }) => (zipCode === '+90' ? code : []));
  const isInsurable = useLive(form, ({ travellers }) =>
    travellers.some(({ nationality }) => turkish.includes(nationality)),
  );
  const offered = useTravelInsurance({ ...asked, of: `${insured} ${isMember}` });
  return isInsurable ? offered : undefined;
}
