import { useEffect, useState } from 'react';
import { useText } from '@/core/dictionary';
import { type Live, useLive } from '@/core/live';
import { COUNTRY_CODE_TR } from '@/core/user';
import { SummarySection } from '@/ui/SummarySection';
import type { TravelForm } from '../travellers/travelForm';
import { RefundInsuranceCard } from './RefundInsuranceCard';
import type { RefundInsuranceModel } from './refund';
import { TravelInsuranceCard } from './TravelInsuranceCard';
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
    <SummarySection title={text('ShoppingBuyAssuranceSectionHeader')} icon="umbrella">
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

/** Follows when the typing rests: a slow phone has no time for more than the letter. */
function useSettled(value: string) {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const rest = setTimeout(() => setSettled(value), 500);
    return () => clearTimeout(rest);
  }, [value]);
  return settled;
}

const TypedTravellers = ({
  form,
  travel,
}: {
  readonly form: Live<TravelForm>;
  readonly travel: OfferedTravelInsurance;
}) => {
  const names = useLive(form, ({ travellers }) =>
    travellers
      .filter(({ identity, nationality }) => identity || nationality === COUNTRY_CODE_TR)
      .map(({ name, surname }) => `${name} ${surname}`.trim())
      .filter(Boolean)
      .join('\n'),
  );
  const shown = useSettled(names);
  return <TravelInsuranceCard {...travel} insurable={shown ? shown.split('\n') : []} />;
};
