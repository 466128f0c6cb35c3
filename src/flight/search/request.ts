import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_FLIGHT_SEARCH } from '@/core/settings';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import { getSearchForm } from '@/criteria/flightSearchForm';
import { type SearchReply, SearchResults } from './searchResults';

export const flightSearch = (
  { searchCriteria }: { readonly searchCriteria: FlightSearchCriteria },
  header: SecurityHeaderModel,
) => {
  const SearchForm = getSearchForm(searchCriteria);
  // Prices of each passenger type only where there are several
  const ResponseMask = { FlightLegMask: SearchForm.Paxes.length === 1 ? 41 : 45 };
  const read = (body: SearchReply) => ({ results: SearchResults(body, searchCriteria) });
  return post(URL_FLIGHT_SEARCH, header, { SearchForm, ResponseMask }, read, { patience: 60_000, needsBody: true });
};
