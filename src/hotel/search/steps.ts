import { CLEAR_SORT_PREFS, SET_DEFAULT_FILTER } from '@/basket/sharedActions';
import { today } from '@/core/day';
import { handleApiError } from '@/core/errors';
import { latest, whileOpen } from '@/core/latest';
import { currentRouteName, navigate } from '@/core/navigation';
import { confirm, leadOn, showMessage } from '@/core/popups';
import { type Failure, post, type SecurityHeaderModel } from '@/core/requests';
import { API_CALL } from '@/core/session';
import { URL_HOTEL_SEARCH } from '@/core/settings';
import type { RootState, Step } from '@/core/state';
import { userCurrency, userLanguage } from '@/core/user';
import { grown } from '@/criteria/filter/priceRange';
import type { HotelSearchForm } from '@/criteria/hotelForm';
import { roomsOf } from '@/criteria/hotelRooms';
import { SET_HOTEL_SEARCH_CRITERIA, SET_HOTEL_SEARCH_RESULTS } from '@/criteria/hotelSearch';
import { notBefore, sayDayHasPassed } from '@/criteria/passedDays';
import { convertMoney } from '@/refdata/currency';
import { Money } from '@/refdata/money';
import { filterHotels, type HotelFilters, initialFilters, type PriceOf, SortType } from './filters';
import { HotelSearchResponse, merged } from './hotel';
import {
  CLEAR_HOTEL_BASE,
  filterActions,
  filterNames,
  SET_HOTEL_MAX_SCROLL_INDEX,
  SET_HOTEL_SCROLL_INDEX,
  SET_HOTEL_SEARCH_PROGRESS,
  SET_HOTEL_SEARCH_REFERENCE,
  SET_SORT_TYPE,
} from './slice';

interface Asked {
  readonly searchCriteria: HotelSearchForm;
  /** The page, from 0. */
  readonly scrollIndex: number;
}
/** "2026.12.24" */
const getDateFormatted = (day: string) => day.replaceAll('-', '.');
/** The rooms, with an entry for each guest. */
const getOccupancies = ({ preferences }: HotelSearchForm) =>
  roomsOf(preferences.guests).map((guests) => ({
    PaxList: guests.flatMap(({ id, count, ages }) =>
      Array.from({ length: count }, (_, at) => ({ Type: id, Count: 1, Age: ages ? ages[at] : 30 })),
    ),
  }));
export const hotelSearch = ({ searchCriteria, scrollIndex }: Asked, header: SecurityHeaderModel) => {
  const { location, date, preferences } = searchCriteria;
  const { language, currency, nationality } = preferences.searchPreferences ?? {};
  const SearchForm = {
    ScrollIndex: scrollIndex,
    IsScroll: false,
    SearchFilters: [
      {
        CheckinDate: getDateFormatted(date.checkIn),
        CheckoutDate: getDateFormatted(date.checkOut),
        Destination: location.location.id,
        Occupancies: getOccupancies(searchCriteria),
      },
    ],
    Preferences: {
      Language: language || 'tr',
      Currency: currency || 'TRY',
      Nationality: nationality || 'TR',
      DeviceType: null,
    },
  };
  return post(URL_HOTEL_SEARCH, header, { SearchForm }, HotelSearchResponse, { needsBody: true });
};

const nextSearch = latest();
/** Without a number of pages they end with an empty one. */
export const hasMore = ({ Hotel }: RootState) => {
  const { scrollIndex, maxScrollIndex } = Hotel.search.base;
  return !maxScrollIndex || scrollIndex + 1 < maxScrollIndex;
};
export const isOrdered = ({ Hotel }: RootState) => Hotel.search.filterAndSort.sort.sortType !== SortType.given;
/** Leads back to the form, where something else can be searched. */
const leave = () => leadOn(navigate('BACK'));

const tellFailure =
  (failure: Failure = 'silence'): Step =>
  (dispatch) => {
    dispatch(SET_HOTEL_SEARCH_PROGRESS('silence'));
    // The page itself tells of silence
    void dispatch(handleApiError(failure, 'search', dispatch(leave()), failure === 'silence'));
  };

/** Asks for a page of hotels, from today on. Only the newest question is answered: a new first page outdates all others. */
export const search =
  (page = 0): Step<Promise<void>> =>
  async (dispatch, getState) => {
    const { searchCriteria } = getState().Hotel.search;
    if (!searchCriteria) return void dispatch(navigate('HomeEntry'));
    const date = notBefore(searchCriteria.date, today());
    if (date !== searchCriteria.date) {
      dispatch(SET_HOTEL_SEARCH_RESULTS(null));
      dispatch(SET_HOTEL_SEARCH_CRITERIA({ ...searchCriteria, date }));
      return dispatch(search());
    }
    const isNewest = nextSearch();
    dispatch(SET_HOTEL_SEARCH_PROGRESS(page ? 'more' : 'waiting'));
    const { data, failure } = await dispatch(API_CALL(hotelSearch, { searchCriteria, scrollIndex: page }));
    if (!isNewest()) return;
    const hotels = data?.hotels;
    // What an older question found doesn't answer this one
    if (!hotels && !page) dispatch(SET_HOTEL_SEARCH_RESULTS(null));
    if (!data) return dispatch(tellFailure(failure));
    if (!hotels) {
      dispatch(SET_HOTEL_SEARCH_PROGRESS('done'));
      // An empty further page is the end of the list
      if (page) return void dispatch(SET_HOTEL_MAX_SCROLL_INDEX(page));
      return dispatch(showMessage('ErrorCodeHotelSearchNoHotelFound', dispatch(leave())));
    }
    const { results } = getState().Hotel.search.base;
    if (!page) dispatch(SET_HOTEL_MAX_SCROLL_INDEX(data.maximumScrollIndexLength));
    dispatch(SET_HOTEL_SCROLL_INDEX(page));
    dispatch(SET_HOTEL_SEARCH_RESULTS(page && results ? merged(results, hotels) : hotels));
    dispatch(SET_HOTEL_SEARCH_REFERENCE(data.reference));
  };

/** The language and the currency of now. Chosen prices of another one can't be compared any more. */
const followTraveller = (): Step => (dispatch, getState) => {
  const { searchCriteria } = getState().Hotel.search;
  if (!searchCriteria) return;
  const [language, currency] = [userLanguage(getState()), userCurrency(getState())];
  const { searchPreferences } = searchCriteria.preferences;
  if (searchPreferences?.currency !== currency) {
    dispatch(filterActions.filterPrice.clear());
    dispatch(filterActions.filterPrice.setDefault(undefined));
  }
  const preferences = {
    ...searchCriteria.preferences,
    searchPreferences: { ...searchPreferences, language, currency },
  };
  dispatch(SET_HOTEL_SEARCH_CRITERIA({ ...searchCriteria, preferences }));
};

/** Asks for all pages again that are there, so that the list stays where it is. Without an answer it stays as it was. */
export const searchAgain = (): Step<Promise<boolean>> => async (dispatch, getState) => {
  dispatch(followTraveller());
  const { searchCriteria, base } = getState().Hotel.search;
  if (!searchCriteria || !base.results) {
    await dispatch(search());
    return true;
  }
  const isNewest = nextSearch();
  dispatch(SET_HOTEL_SEARCH_PROGRESS('more'));
  const replies = await Promise.all(
    Array.from({ length: base.scrollIndex + 1 }, (_, scrollIndex) =>
      dispatch(API_CALL(hotelSearch, { searchCriteria, scrollIndex })),
    ),
  );
  if (!isNewest()) return true;
  const [first, ...more] = replies.flatMap(({ data }) => data?.hotels ?? []);
  const reference = replies[0]?.data?.reference;
  if (!first || !reference || more.length < base.scrollIndex) {
    dispatch(SET_HOTEL_SEARCH_PROGRESS('done'));
    return false;
  }
  dispatch(SET_HOTEL_SEARCH_RESULTS(more.reduce(merged, first)));
  dispatch(SET_HOTEL_SEARCH_REFERENCE(reference));
  void dispatch(lookOn());
  return true;
};

const atOnce = 4;
/** All pages that aren't there yet: the cheapest hotel may stand on the last one. */
const searchRest = (): Step<Promise<void>> => async (dispatch, getState) => {
  const { searchCriteria } = getState().Hotel.search;
  if (!searchCriteria) return;
  const isNewest = nextSearch();
  while (hasMore(getState())) {
    const { results, scrollIndex, maxScrollIndex = Number.POSITIVE_INFINITY } = getState().Hotel.search.base;
    if (!results) return;
    dispatch(SET_HOTEL_SEARCH_PROGRESS('more'));
    const count = Math.min(atOnce, maxScrollIndex - scrollIndex - 1);
    const replies = await Promise.all(
      Array.from({ length: count }, (_, at) =>
        dispatch(API_CALL(hotelSearch, { searchCriteria, scrollIndex: scrollIndex + 1 + at })),
      ),
    );
    if (!isNewest()) return;
    const end = replies.findIndex(({ data }) => !data?.hotels);
    const pages = replies.slice(0, end < 0 ? count : end).flatMap(({ data }) => data?.hotels ?? []);
    dispatch(SET_HOTEL_SEARCH_RESULTS(pages.reduce(merged, results)));
    dispatch(SET_HOTEL_SCROLL_INDEX(scrollIndex + pages.length));
    if (end < 0) continue;
    const { data, failure } = replies[end]!;
    if (!data) return dispatch(tellFailure(failure));
    dispatch(SET_HOTEL_MAX_SCROLL_INDEX(scrollIndex + 1 + end));
  }
};

/** The page after those that are there, unless it is on its way or there is none. An order needs them all. */
export const loadNewHotelData = (): Step => (dispatch, getState) => {
  const { results, progress, scrollIndex } = getState().Hotel.search.base;
  if (!results || progress === 'more' || progress === 'waiting' || !hasMore(getState())) return;
  void dispatch(isOrdered(getState()) ? searchRest() : search(scrollIndex + 1));
};

/** A stay that would have begun by now begins today. */
export const renewStay = (): Step => (dispatch, getState) => {
  const { searchCriteria } = getState().Hotel.search;
  if (!searchCriteria || searchCriteria.date.checkIn >= today()) return;
  // Its rooms and prices are those of other nights
  if (currentRouteName() !== 'SearchResults') return void dispatch(navigate('SearchResults'));
  void dispatch(search());
  dispatch(sayDayHasPassed());
};

const clearFilters = (): Step => (dispatch) => {
  for (const name of filterNames) dispatch(filterActions[name].clear());
  dispatch(SET_DEFAULT_FILTER());
};
const openResults = whileOpen(nextSearch);
/** The first search of a results page, without the filters of another one. */
export const openSearch = (): Step<() => void> => (dispatch) => {
  const end = openResults(() => dispatch(CLEAR_HOTEL_BASE()));
  dispatch(CLEAR_SORT_PREFS());
  dispatch(clearFilters());
  void dispatch(search());
  return end;
};

/** What stays cost in the traveller's currency, to be compared. */
const pricesNow = (): Step<PriceOf> => (_, getState) => {
  const rates = getState().StaticData.currencyRates.values;
  const currency = userCurrency(getState());
  return ({ NetPrice, Currency }) => convertMoney(rates, Money(NetPrice, Currency), currency)?.amount ?? NetPrice;
};

/** The filters as they are; those without a model get their first one. Prices reach over all hotels that are there now. */
export const fillFilterModel = (): Step<HotelFilters> => (dispatch, getState) => {
  const { base, filterAndSort } = getState().Hotel.search;
  const initial = initialFilters(base.results?.HotelList ?? [], dispatch(pricesNow()));
  const { filterPrice: range } = filterAndSort.filter;
  const held = {
    ...filterAndSort.filter,
    filterPrice: range && initial.filterPrice && grown(range, initial.filterPrice),
  };
  for (const name of filterNames) {
    dispatch(filterActions[name].set((held[name] ?? initial[name]) as never));
    dispatch(filterActions[name].setDefault(initial[name] as never));
  }
  return getState().Hotel.search.filterAndSort.filter;
};

/** Gives every filter its first state back. The order stays. */
export const resetFilters = (): Step => (dispatch, getState) => {
  const { defaultFilter } = getState().Hotel.search.filterAndSort.filter;
  for (const name of filterNames) dispatch(filterActions[name].set(defaultFilter[name] as never));
};
const nextLook = latest();
/** They fill the highest window: from there on the next page comes by scrolling. */
const enough = 10;
/**
 * While the filters leave too few of the hotels that are there, further pages are asked for more. When none at all fits,
 * a moment later the filters can be taken back.
 */
export const lookOn = (): Step<Promise<void>> => async (dispatch, getState) => {
  const isNewest = nextLook();
  for (;;) {
    const { base, filterAndSort } = getState().Hotel.search;
    const { results, scrollIndex } = base;
    if (!results) return;
    if (isOrdered(getState()) && hasMore(getState())) {
      await dispatch(searchRest());
      if (!isNewest() || getState().Hotel.search.base.progress !== 'done') return;
      continue;
    }
    const { length } = filterHotels(results.HotelList, filterAndSort.filter, dispatch(pricesNow()));
    if (length >= enough) return;
    if (!hasMore(getState())) {
      if (length) return;
      const offer = confirm('ErrorCodeHotelSearchFilterNoResultReset', 'MasterNo', 'MasterYes', () =>
        dispatch(resetFilters()),
      );
      return void setTimeout(() => dispatch(offer), 500);
    }
    await dispatch(search(scrollIndex + 1));
    // It didn't come, or something else is asked for
    if (!isNewest() || getState().Hotel.search.base.progress !== 'done') return;
  }
};
/** Stores what was chosen. */
export const applyFilters =
  (filters: HotelFilters): Step =>
  (dispatch) => {
    for (const name of filterNames) dispatch(filterActions[name].set(filters[name] as never));
    void dispatch(lookOn());
  };
export const applySortChange = SET_SORT_TYPE;
