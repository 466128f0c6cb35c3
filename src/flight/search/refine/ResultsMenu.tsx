import { type Ref, useState } from 'react';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { ResultsToolbar, type ResultsToolbarHandle } from '@/ui/results/ResultsToolbar';
import { ChangeDatePicker } from './ChangeDatePicker';
import { FlightPriceAlarm } from './FlightPriceAlarm';

/** Floating toolbar with sorting, filters, date and price alarm. */
export function ResultsMenu({ ref }: { readonly ref?: Ref<ResultsToolbarHandle> }) {
  const dispatch = useDispatch();
  const text = useText();
  const hasResults = useSelector(({ Flight }) => !!Flight.search.base.results);
  const [opened, setOpened] = useState<'date' | 'alarm'>();
  const close = () => setOpened(undefined);
  const items = [
    { icon: 'sort', label: text('FlightMakeFlightOrderApp'), onPress: () => dispatch(navigate('FlightSort')) },
    { icon: 'filter', label: text('FlightFilterApp'), onPress: () => dispatch(navigate('FlightFilter')) },
    { icon: 'calendar', label: text('FlightFlightChangeDateApp'), onPress: () => setOpened('date') },
    { icon: 'alarm', label: text('FlightFlightPriceAlarm'), onPress: () => setOpened('alarm') },
  ] as const;
  return (
    <>
      <ResultsToolbar ref={ref} items={hasResults ? items : []} />
      <ChangeDatePicker isOpen={opened === 'date'} onClose={close} />
      <FlightPriceAlarm isOpen={opened === 'alarm'} onClose={close} />
    </>
  );
}
