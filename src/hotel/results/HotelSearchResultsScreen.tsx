import { useEffect } from 'react';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { useOnReturn } from '@/core/useOnReturn';
import { userLanguage } from '@/core/user';
import { setChooseCurrencyVisibility } from '@/refdata/choosers/slice';
import { ResultsHeader } from '@/ui/results/ResultsHeader';
import { ResultsPage } from '@/ui/results/ResultsPage';
import { refreshPastSearch, reloadResults, startFirstSearch } from '../search/thunks';
import { formatDatesAndGuests } from '../stayTexts';
import { useRefetchForUser } from '../useRefetchForUser';
import { HotelResultList } from './HotelResultList';

/** Searches on mount and when the user, language or currency changes, else only re-renders. */
export function HotelSearchResultsScreen() {
  const dispatch = useDispatch();
  useEffect(() => dispatch(startFirstSearch()), [dispatch]);
  useRefetchForUser(() => dispatch(reloadResults()));
  useOnReturn(() => dispatch(refreshPastSearch()));
  return (
    <ResultsPage>
      <HotelSearchResultsHeader />
      <HotelResultList />
    </ResultsPage>
  );
}

function HotelSearchResultsHeader() {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const criteria = useSelector(({ Hotel }) => Hotel.search.searchCriteria);
  const goBack = () => dispatch(navigate('BACK'));
  if (!criteria) return <ResultsHeader title="" goBack={goBack} />;
  return (
    <ResultsHeader
      title={criteria.location.location.label}
      subtitle={formatDatesAndGuests(criteria, text, langCode)}
      goBack={goBack}
      menu={[{ label: text('MasterChooseCurrency'), onPress: () => dispatch(setChooseCurrencyVisibility(true)) }]}
    />
  );
}
