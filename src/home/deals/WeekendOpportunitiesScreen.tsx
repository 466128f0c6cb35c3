import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FirebaseWeeklyOpportunity } from '@/core/analytics';
import { addDays, type Day, lastDay, today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { showMessage } from '@/core/popups';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { userCurrency, userLanguage } from '@/core/user';
import { getFlightAutoComplete } from '@/criteria/autocomplete';
import type { AirportAutoCompleteItem } from '@/criteria/places';
import { useSearchForm } from '@/criteria/searchForm';
import { BaseScreen } from '@/ui/BaseScreen';
import { calendarOf } from '@/ui/calendarNames';
import { NotLoaded } from '@/ui/NotLoaded';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Skeleton } from '@/ui/Skeleton';
import { Text } from '@/ui/Text';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { RouteRows } from '../RouteRows';
import { OpportunityCalendar } from './OpportunityCalendar';
import { OpportunityDayPicker } from './OpportunityDayPicker';
import { cheapestOfDays, isPairOfDays, type Opportunity } from './opportunities';
import { getOpportunities, onFlightSelected, type Weekend } from './weekly';

type Event = keyof typeof FirebaseWeeklyOpportunity;
const report =
  (event: Event): Step =>
  (_, getState) => {
    const { user, securityHeader } = getState().SessionTracer;
    const visitor = { userId: user.authData.userId, sessionId: securityHeader.sessionId ?? '' };
    void FirebaseWeeklyOpportunity[event](visitor);
  };
/** The last day of the month after a day's, and a week more: trips that begin in it end there. */
const windowEnd = (day: Day) => {
  const [year = 0, month = 1] = day.split('-').map(Number);
  return addDays(new Date(Date.UTC(year, month + 1, 0)).toISOString().slice(0, 10), 7);
};
const wholeDay = [0, 1439] as const;
const row = ({ code, isCity, label, value }: AirportAutoCompleteItem) => ({ code, text: isCity ? label : value });

/** The cheapest weekends of the coming months between two places; each opens a search of its days. */
export function WeekendOpportunitiesScreen({ onBackPress }: { readonly onBackPress?: () => Step<unknown> }) {
  const dispatch = useDispatch();
  const text = useText();
  const language = useSelector(userLanguage);
  const currency = useSelector(userCurrency);
  const { origin, destination, history } = useSearchForm(({ flight }) => flight.originDestination);
  const [weekend, setWeekend] = useState<Weekend>({
    origin,
    destination,
    out: { day: 4, hours: wholeDay },
    back: { day: 6, hours: wholeDay },
  });
  const [month, setMonth] = useState(today().slice(0, 7));
  /** How far ahead trips are known. */
  const [until, setUntil] = useState(windowEnd(today()));
  const [tries, setTries] = useState(0);
  /** null: they didn't come. */
  const [items, setItems] = useState<readonly Opportunity[] | null>();

  /** What the next question comes from: each is reported once, with it. */
  const changes = useRef(new Set<Event>());

  // Sliders move in steps: it asks once they rest
  // biome-ignore lint/correctness/useExhaustiveDependencies: another currency or try asks again
  useEffect(() => {
    let isWanted = true;
    const timer = setTimeout(async () => {
      for (const event of changes.current) dispatch(report(event));
      changes.current.clear();
      const found = await dispatch(getOpportunities(weekend, today(), until));
      if (isWanted) setItems(found ? cheapestOfDays(found) : null);
    }, 1000);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [dispatch, weekend, until, currency, tries]);

  const change = (part: Partial<Weekend>, event: Event) => {
    const next = { ...weekend, ...part };
    if (!isPairOfDays(next.out.day, next.back.day)) {
      dispatch(showMessage('BaseWeekendOpportunitiesWrongDays'));
      return;
    }
    // Both places change at once when they swap
    setWeekend((before) => ({ ...before, ...part }));
    setItems(undefined);
    changes.current.add(event);
  };
  const show = (next: string) => {
    setMonth(next);
    const end = windowEnd(`${next}-01`);
    if (end <= until || until >= lastDay()) return;
    setUntil(end);
    changes.current.add('ChangeMonthAction');
  };
  const names = calendarOf(language);
  const days = (list: readonly number[]) =>
    list.map((value) => ({ value, text: names.dayNames[(value + 1) % 7] ?? '' }));
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="BaseWeekendOpportunities" onBackPress={onBackPress} />
        <ScrollView contentContainerStyle={styles.page}>
          <Text role="heading" style={Letters.title}>
            {text('BaseWeekendOpportunitiesDontMiss')}
          </Text>
          <RouteRows
            origin={weekend.origin}
            destination={weekend.destination}
            history={history}
            icons={['departures', 'arrival']}
            find={getFlightAutoComplete}
            row={row}
            setOrigin={(place) => change({ origin: place }, 'ChangeLocationAction')}
            setDestination={(place) => change({ destination: place }, 'ChangeLocationAction')}
          />
          <View style={styles.pickers}>
            <OpportunityDayPicker
              title={text('FlightDeparture2')}
              days={days([3, 4, 5, 6])}
              wish={weekend.out}
              setDay={(day) => change({ out: { ...weekend.out, day } }, 'ChangeDayAction')}
              setHours={(hours) => change({ out: { ...weekend.out, hours } }, 'ChangeTimeAction')}
            />
            <OpportunityDayPicker
              title={text('FlightReturn')}
              days={days([5, 6, 0, 1])}
              wish={weekend.back}
              setDay={(day) => change({ back: { ...weekend.back, day } }, 'ChangeDayAction')}
              setHours={(hours) => change({ back: { ...weekend.back, hours } }, 'ChangeTimeAction')}
            />
          </View>
          {items === null ? (
            <NotLoaded retry={() => setTries(tries + 1)} />
          ) : items ? (
            <View style={styles.card}>
              <OpportunityCalendar
                items={items}
                month={month}
                showMonth={show}
                choose={(item) => {
                  dispatch(onFlightSelected(item, weekend));
                  dispatch(report('SearchAction'));
                }}
              />
            </View>
          ) : (
            <Skeleton height={360} count={1} color={Tones.card} style={styles.waiting} />
          )}
        </ScrollView>
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  page: { flexGrow: 1, gap: Space.edge, padding: Space.edge },
  pickers: { flexDirection: 'row', gap: Space.field },
  card: { paddingVertical: 8, borderRadius: Corners.card, backgroundColor: Tones.card },
  waiting: { padding: 0 },
});
