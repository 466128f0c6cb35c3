import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { useReturn } from '@/core/useReturn';
import { userCurrency, userIsMember, userLanguage } from '@/core/user';
import { setChooseCurrencyVisibility } from '@/refdata/choosers/slice';
import { ResultsHead } from '@/ui/results/ResultsHead';
import { ResultsPage } from '@/ui/results/ResultsPage';
import { followCurrency, openSearch, renewStay, searchAgain } from '../search/steps';
import { whenAndWho } from '../stayTexts';
import { HotelResultList } from './HotelResultList';

/** Searches once, when it opens, and again in another currency or for a member; all else only shows the results anew. */
export function HotelSearchResultsScreen() {
  const dispatch = useDispatch();
  const currency = useSelector(userCurrency);
  const isFocused = useIsFocused();
  useEffect(() => dispatch(openSearch()), [dispatch]);
  useEffect(() => {
    if (currency && isFocused) dispatch(followCurrency());
  }, [dispatch, currency, isFocused]);
  // Members pay less
  const isMember = useSelector(userIsMember);
  const searchedAsMember = useRef(isMember);
  useEffect(() => {
    if (!isFocused || searchedAsMember.current === isMember) return;
    searchedAsMember.current = isMember;
    void dispatch(searchAgain());
  }, [dispatch, isMember, isFocused]);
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
