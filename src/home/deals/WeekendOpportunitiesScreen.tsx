/*
 * Finds the cheapest trips for a route and a pair of weekdays and shows them in a month calendar.
 * Changes to places, days or hours update one weekend object, which empties the results and, after
 * a pause of one second, triggers a new request through the effect. Moving to a later month
 * extends the loaded period when needed. As in the hot deals list, undefined results mean loading
 * and null means failure. Analytics events are collected in a ref and sent along with the next
 * request.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FirebaseWeeklyOpportunity } from '@/core/analytics';
import { addDays, type Day, getLastSearchDay, today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { showMessage } from '@/core/popups';
import { type Thunk, useDispatch, useSelector } from '@/core/state';
import { userCurrency, userLanguage } from '@/core/user';
import { getFlightAutoComplete } from '@/criteria/autocomplete';
import { toAirportRow } from '@/criteria/places';
import { useSearchForm } from '@/criteria/searchForm';
import { BaseScreen } from '@/ui/BaseScreen';
import { getCalendarNames } from '@/ui/calendarNames';
import { LoadError } from '@/ui/LoadError';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Skeleton } from '@/ui/Skeleton';
import { Text } from '@/ui/Text';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { RouteRows } from '../RouteRows';
import { OpportunityCalendar } from './OpportunityCalendar';
import { OpportunityDayPicker } from './OpportunityDayPicker';
import { getCheapestByDay, isValidDayPair, type Opportunity } from './opportunities';
import { getOpportunities, onFlightSelected, type WeekendSearch } from './weekendSearch';

/**
 * Event names are the keys of the analytics object, so a name without a matching function there
 * does not compile.
 */
type Event = keyof typeof FirebaseWeeklyOpportunity;
const logEvent =
  (event: Event): Thunk =>
  (_, getState) => {
    const { user, securityHeader } = getState().SessionTracer;
    const visitor = { userId: user.authData.userId, sessionId: securityHeader.sessionId ?? '' };
    void FirebaseWeeklyOpportunity[event](visitor);
  };
/** The end of the following month plus a week, so that its last trips are complete. */
const getWindowEnd = (day: Day) => {
  const [year = 0, month = 1] = day.split('-').map(Number);
  // The month read from the text counts from 1 but Date.UTC counts from 0, and day 0 steps back to
  // the end of the previous month. For "2026-12-05" that is Date.UTC(2026, 13, 0), so 2027-01-31,
  // and a week later 2027-02-07. Working in UTC keeps toISOString from changing the day.
  return addDays(new Date(Date.UTC(year, month + 1, 0)).toISOString().slice(0, 10), 7);
};
const wholeDay = [0, 1439] as const;

/** The cheapest weekend trips between two places. A tap searches flights for the dates. */
export function WeekendOpportunitiesScreen({ onBackPress }: { readonly onBackPress?: () => Thunk<unknown> }) {
  const dispatch = useDispatch();
  const text = useText();
  const language = useSelector(userLanguage);
  const currency = useSelector(userCurrency);
  // The search form only supplies the starting places. Later changes on this screen stay in its
  // own state.
  const { origin, destination, history } = useSearchForm(({ flight }) => flight.originDestination);
  const [weekend, setWeekend] = useState<WeekendSearch>({
    origin,
    destination,
    out: { day: 4, hours: wholeDay },
    back: { day: 6, hours: wholeDay },
  });
  const [month, setMonth] = useState(today().slice(0, 7));
  /** Trips are loaded up to this day. */
  const [searchEnd, setSearchEnd] = useState(getWindowEnd(today()));
  // Its value is not used; raising it makes the effect run again with otherwise unchanged input.
  const [retryCount, setRetryCount] = useState(0);
  /** null: loading failed. */
  const [items, setItems] = useState<readonly Opportunity[] | null>();
  const [shownCurrency, setShownCurrency] = useState(currency);
  // The fares on screen are in the old currency
  if (currency !== shownCurrency) {
    // Setting state while rendering makes React render again at once, before the old fares are
    // shown with a new currency sign. The new currency must be stored here, or the condition would
    // stay true and the renders would never end.
    setShownCurrency(currency);
    setItems(undefined);
  }

  /** Events to log with the next request, once each. */
  const pendingEvents = useRef(new Set<Event>());

  // Debounced, since sliders change in steps
  // biome-ignore lint/correctness/useExhaustiveDependencies: reload on retry and when the currency changes
  useEffect(() => {
    // Covers the case where the request is already on its way when the input changes: the timer
    // can no longer be stopped, but the late answer is ignored.
    let isActive = true;
    const timer = setTimeout(async () => {
      // Events are sent only once the timer fires. If a further change cancels it, they stay in
      // the set for the next run, and several slider steps leave a single time event.
      for (const event of pendingEvents.current) dispatch(logEvent(event));
      pendingEvents.current.clear();
      const found = await dispatch(getOpportunities(weekend, today(), searchEnd));
      if (isActive) setItems(found ? getCheapestByDay(found) : null);
    }, 1000);
    return () => {
      isActive = false;
      clearTimeout(timer);
    };
  }, [dispatch, weekend, searchEnd, currency, retryCount]);

  const change = (part: Partial<WeekendSearch>, event: Event) => {
    const next = { ...weekend, ...part };
    // A pair of days that does not fit is refused before anything is stored, so the earlier choice
    // and its trips stay on screen.
    if (!isValidDayPair(next.out.day, next.back.day)) {
      dispatch(showMessage('BaseWeekendOpportunitiesWrongDays'));
      return;
    }
    // A swap sets both places in one render
    setWeekend((before) => ({ ...before, ...part }));
    // Shows the skeleton during the pause as well. The merge above always creates a new object, so
    // the effect is sure to run and replace it.
    setItems(undefined);
    pendingEvents.current.add(event);
  };
  const showMonth = (next: string) => {
    setMonth(next);
    const end = getWindowEnd(`${next}-01`);
    // The loaded period only grows. With 2027-02-07 loaded, opening January 2027 needs 2027-03-07
    // and loads more, while going back to December needs nothing. It also stops once the last
    // search day is covered. No event is logged in either case. ISO dates compare correctly as
    // text.
    if (end <= searchEnd || searchEnd >= getLastSearchDay()) return;
    setSearchEnd(end);
    pendingEvents.current.add('ChangeMonthAction');
  };
  const names = getCalendarNames(language);
  // Day numbers are shifted by one to index the names: 4 reads entry 5, and 6 wraps round to entry
  // 0.
  const days = (list: readonly number[]) =>
    list.map((value) => ({ value, text: names.dayNames[(value + 1) % 7] ?? '' }));
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="BaseWeekendOpportunities" onBackPress={onBackPress} />
        <ScrollView contentContainerStyle={styles.page}>
          <Text role="heading" style={Typography.title}>
            {text('BaseWeekendOpportunitiesDontMiss')}
          </Text>
          <RouteRows
            origin={weekend.origin}
            destination={weekend.destination}
            history={history}
            icons={['departures', 'arrival']}
            findPlaces={getFlightAutoComplete}
            toRow={toAirportRow}
            setOrigin={(place) => change({ origin: place }, 'ChangeLocationAction')}
            setDestination={(place) => change({ destination: place }, 'ChangeLocationAction')}
          />
          <View style={styles.pickers}>
            <OpportunityDayPicker
              title={text('FlightDeparture2')}
              days={days([3, 4, 5, 6])}
              preferredTime={weekend.out}
              setDay={(day) => change({ out: { ...weekend.out, day } }, 'ChangeDayAction')}
              setHours={(hours) => change({ out: { ...weekend.out, hours } }, 'ChangeTimeAction')}
            />
            <OpportunityDayPicker
              title={text('FlightReturn')}
              days={days([5, 6, 0, 1])}
              preferredTime={weekend.back}
              setDay={(day) => change({ back: { ...weekend.back, day } }, 'ChangeDayAction')}
              setHours={(hours) => change({ back: { ...weekend.back, hours } }, 'ChangeTimeAction')}
            />
          </View>
          {items === null ? (
            <LoadError onRetry={() => setRetryCount(retryCount + 1)} />
          ) : items ? (
            <View style={styles.card}>
              <OpportunityCalendar
                items={items}
                month={month}
                onMonthChange={showMonth}
                onSelect={(item) => {
                  dispatch(onFlightSelected(item, weekend));
                  // Logged at once and not queued, because choosing a trip starts no new request
                  // on this screen that would send it.
                  dispatch(logEvent('SearchAction'));
                }}
              />
            </View>
          ) : (
            <Skeleton height={360} count={1} color={Palette.card} style={styles.skeleton} />
          )}
        </ScrollView>
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.background },
  page: { flexGrow: 1, gap: Spacing.edge, padding: Spacing.edge },
  pickers: { flexDirection: 'row', gap: Spacing.field },
  card: { paddingVertical: 8, borderRadius: Radius.card, backgroundColor: Palette.card },
  skeleton: { padding: 0 },
});
