/*
 * Offers the refund guarantee and the travel insurance side by side before payment, each only if
 * it is available. The selection and its toggles come from the caller. The names of the people to
 * insure are either final or still being typed; in the latter case a wrapper follows the form and
 * passes the card a fresh list once typing pauses.
 */
import equal from 'fast-deep-equal/es6';
import { useEffect, useState } from 'react';
import { useText } from '@/core/dictionary';
import type { Observable } from '@/core/observable';
import { COUNTRY_CODE_TR } from '@/core/user';
import { SummarySection } from '@/ui/SummarySection';
import type { TravelForm } from '../travellers/travelForm';
import { RefundInsuranceCard } from './RefundInsuranceCard';
import type { RefundInsuranceModel } from './refund';
import { TravelInsuranceCard } from './TravelInsuranceCard';
import { insuranceTitles } from './titles';
import type { OfferedTravelInsurance } from './travelOffer';

interface Props {
  readonly product: 'flight' | 'bus';
  readonly refund: {
    readonly offer: RefundInsuranceModel;
    readonly isSelected: boolean;
    readonly toggle: () => unknown;
  };
  /**
   * Absent if no travel insurance can be offered; the refund guarantee may still be.
   */
  readonly travel?: OfferedTravelInsurance;
  /** People to insure, as a form or as names. */
  readonly insurable: Observable<TravelForm> | readonly string[];
}
/** Insurances offered before payment; hidden if there are none. */
export function InsuranceOffers({ product, refund, travel, insurable }: Props) {
  const text = useText();
  if (!refund.offer.isActive && !travel) return null;
  return (
    <SummarySection title={text(insuranceTitles[product])} icon="umbrella">
      {refund.offer.isActive && <RefundInsuranceCard product={product} {...refund} />}
      {travel &&
        ('get' in insurable ? (
          <TypedTravellers form={insurable} travel={travel} />
        ) : (
          <TravelInsuranceCard {...travel} insurable={insurable} />
        ))}
    </SummarySection>
  );
}

/**
 * Takes travellers who have an identity or are Turkish nationals. Trimming copes with a half-typed
 * name, and those with neither name nor surname yet are left out.
 */
const getInsurableNames = ({ travellers }: TravelForm) =>
  travellers
    .filter(({ identity, nationality }) => identity || nationality === COUNTRY_CODE_TR)
    .map(({ name, surname }) => `${name} ${surname}`.trim())
    .filter(Boolean);

interface TypedProps {
  readonly form: Observable<TravelForm>;
  readonly travel: OfferedTravelInsurance;
}
/** Updates 500 ms after the last keystroke, to keep typing fast. */
function TypedTravellers({ form, travel }: TypedProps) {
  const [names, setNames] = useState(() => getInsurableNames(form.get()));
  useEffect(() => {
    // Keeps the old array if the names are the same, so that React can skip rendering after
    // changes to other fields of the form.
    const updateNames = () =>
      setNames((old) => (equal(old, getInsurableNames(form.get())) ? old : getInsurableNames(form.get())));
    // Catches changes made between the first render and this subscription, and fills in the names
    // anew when another form is passed.
    updateNames();
    let timer: ReturnType<typeof setTimeout> | undefined;
    const unsubscribe = form.subscribe(() => {
      clearTimeout(timer);
      timer = setTimeout(updateNames, 500);
    });
    // The timer has to go as well, or a pending update would still set names from the former form.
    return () => {
      clearTimeout(timer);
      unsubscribe();
    };
  }, [form]);
  return <TravelInsuranceCard {...travel} insurable={names} />;
}
