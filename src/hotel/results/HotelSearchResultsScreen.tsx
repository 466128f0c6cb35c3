import { useEffect } from 'react';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { useReturn } from '@/core/useReturn';
import { userLanguage } from '@/core/user';
import { setChooseCurrencyVisibility } from '@/refdata/choosers/slice';
import { ResultsHead } from '@/ui/results/ResultsHead';
import { ResultsPage } from '@/ui/results/ResultsPage';
import { openSearch, renewStay, searchAgain } from '../search/steps';
import { whenAndWho } from '../stayTexts';
import { useFresh } from '../useFresh';
import { HotelResultList } from './HotelResultList';

/** Searches once, when it opens, and again for somebody else; all else only shows the results anew. */
export function HotelSearchResultsScreen() {
  const dispatch = useDispatch();
  useEffect(() => dispatch(openSearch()), [dispatch]);
  useFresh(() => dispatch(searchAgain()));
  useReturn(() => dispatch(renewStay()));
  return (
    <ResultsPage>
      <HotelSearchResultsHeader />
      <HotelResultList />
    </ResultsPage>
  );
}

/** Where, for whom and when. */
function HotelSearchResultsHeader() {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const criteria = useSelector(({ Hotel }) => Hotel.search.searchCriteria);
  const goBack = () => dispatch(navigate('BACK'));
  if (!criteria) return <ResultsHead title="" goBack={goBack} />;
  return (
    <ResultsHead
      title={criteria.location.location.label}
      subtitle={whenAndWho(criteria, text, langCode)}
      goBack={goBack}
      menu={[{ label: text('MasterChooseCurrency'), onPress: () => dispatch(setChooseCurrencyVisibility(true)) }]}
    />
  );
}
