import equal from 'fast-deep-equal/es6';
import { useEffect, useState } from 'react';
import { useText } from '@/core/dictionary';
import type { Live } from '@/core/live';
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
  readonly travel?: OfferedTravelInsurance;
  /** Whom the travel insurance would cover: the typed travellers, or names. */
  readonly insurable: Live<TravelForm> | readonly string[];
}
/** What can be insured before paying; nothing when nothing can. */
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

const insurable = ({ travellers }: TravelForm) =>
  travellers
    .filter(({ identity, nationality }) => identity || nationality === COUNTRY_CODE_TR)
    .map(({ name, surname }) => `${name} ${surname}`.trim())
    .filter(Boolean);

interface TypedProps {
  readonly form: Live<TravelForm>;
  readonly travel: OfferedTravelInsurance;
}
/** Follows when the typing rests: a slow phone has no time for more than the letter. */
function TypedTravellers({ form, travel }: TypedProps) {
  const [names, setNames] = useState(() => insurable(form.get()));
  useEffect(() => {
    const follow = () => setNames((old) => (equal(old, insurable(form.get())) ? old : insurable(form.get())));
    follow();
    let rest: ReturnType<typeof setTimeout> | undefined;
    const stop = form.listen(() => {
      clearTimeout(rest);
      rest = setTimeout(follow, 500);
    });
    return () => {
      clearTimeout(rest);
      stop();
    };
  }, [form]);
  return <TravelInsuranceCard {...travel} insurable={names} />;
}
