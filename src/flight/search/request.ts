import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_FLIGHT_SEARCH } from '@/core/settings';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import { getSearchForm } from '@/criteria/flightSearchForm';
import { isUnreadable, SearchResults } from './searchResults';

export const flightSearch = (
  { searchCriteria }: { readonly searchCriteria: FlightSearchCriteria },
  header: SecurityHeaderModel,
) => {
  const SearchForm = getSearchForm(searchCriteria);
  // Request prices per passenger type only if there are several
  const ResponseMask = { FlightLegMask: SearchForm.Paxes.length === 1 ? 41 : 45 };
  const read = (body: unknown) => {
    const results = SearchResults(body, searchCriteria);
    return results || (body && !isUnreadable(body)) ? { results } : undefined;
  };
  return post(URL_FLIGHT_SEARCH, header, { SearchForm, ResponseMask }, read, { needsBody: true });
};
