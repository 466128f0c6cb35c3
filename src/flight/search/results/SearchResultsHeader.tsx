import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackToClose } from '@/core/back';
import { addDays, type Day } from '@/core/day';
import { counted, useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userIsMember, userLanguage } from '@/core/user';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import { setChooseCurrencyVisibility } from '@/refdata/choosers/slice';
import { dateParts } from '@/ui/calendarNames';
import { useTopSpace } from '@/ui/Frame';
import { IconButton } from '@/ui/IconButton';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Colors, Corners, Letters, LormoImages } from '@/ui/theme';
import { useScreenTitle } from '@/ui/useScreenTitle';
import { changeDate, checkDepartureWillLost, onBackPress, onBackPressWithInfo, openLogin } from '../steps';
import { isCombined } from './order';

/** What was searched, with ways to another day. Its height stays the same while flights come and are chosen. */
export function SearchResultsHeader() {
  const criteria = useSelector(({ Flight }) => Flight.search.searchCriteria);
  const { results, chosenFlights } = useSelector(({ Flight }) => Flight.search.base);
  const band = [styles.band, { paddingTop: useTopSpace() }];
  if (!criteria) return <View style={band} />;
  const isReturn = criteria.tripType.roundTrip.isSelected && !!chosenFlights.departure;
  const isBundleRT = isCombined(criteria, results);
  return (
    <View style={band}>
      <FlightDetailSection criteria={criteria} isReturn={isReturn} isBundleRT={isBundleRT} />
      <DateNavSection criteria={criteria} isReturn={isReturn} isBundleRT={isBundleRT} />
    </View>
  );
}
const useLanguage = () => useSelector(userLanguage);

interface SectionProps {
  readonly criteria: FlightSearchCriteria;
  /** The traveller is picking the way back. */
  readonly isReturn: boolean;
  readonly isBundleRT: boolean;
}
function FlightDetailSection({ criteria, isReturn, isBundleRT }: SectionProps) {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useLanguage();
  const isMember = useSelector(userIsMember);
  const [isMenuOpen, openMenu] = useState(false);
  useBackToClose(isMenuOpen, () => openMenu(false));
  const { originDestination, date, preferences } = criteria;
  const { cabin, paxes } = preferences.passengerAndClass;
  const codes = [originDestination.origin.code, originDestination.destination.code];
  const route = (isReturn ? [codes[1], codes[0]] : codes).join(' - ');
  useScreenTitle(route);
  const short = (day: Day) => dateParts(day, langCode).dateShort;
  const dates = `${short(isReturn ? date.return : date.departure)}${isBundleRT ? ` - ${short(date.return)}` : ''}`;
  const count = Object.values(paxes).reduce((sum, one) => sum + one, 0);
  const item = (key: string, onPress: () => unknown) => (
    <Touch
      role="menuitem"
      style={styles.menuItem}
      onPress={() => {
        openMenu(false);
        onPress();
      }}
    >
      <Text style={styles.menuText}>{text(key)}</Text>
    </Touch>
  );
  return (
    <View style={styles.row}>
      <IconButton label={text('LabelBack') ?? ''} wrapperStyle={styles.icon} onPress={() => dispatch(onBackPress())}>
        <LormoIcons name="arrow-back" size={LormoImages.xlarge} style={styles.white} />
      </IconButton>
      <View style={styles.fill}>
        <Text role="heading" style={styles.route}>
          {route}
        </Text>
        <Text style={styles.preferences}>
          {`${dates}, ${counted(text, count, 'FlightPassenger')}, ${text(cabin) ?? ''}`}
        </Text>
      </View>
      <IconButton
        label={text('MetadataNavigatorSearchMobile') ?? ''}
        wrapperStyle={styles.icon}
        onPress={() => dispatch(onBackPressWithInfo())}
      >
        <LormoIcons name="search" size={LormoImages.large} style={styles.white} />
      </IconButton>
      <IconButton
        label={text('MetadataNavigatorMenuMobile') ?? ''}
        wrapperStyle={styles.icon}
        onPress={() => openMenu(!isMenuOpen)}
      >
        <LormoIcons name="system_menu" size={LormoImages.large} style={styles.white} />
      </IconButton>
      {isMenuOpen && (
        <View role="menu" style={styles.menu}>
          {item('MasterChooseCurrency', () => dispatch(setChooseCurrencyVisibility(true)))}
          {!isMember && item('MasterLogin', () => dispatch(openLogin()))}
        </View>
      )}
    </View>
  );
}

function DateNavSection({ criteria, isReturn, isBundleRT }: SectionProps) {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useLanguage();
  const { departure, return: back } = criteria.date;
  const label = (day: Day, isLong = false) => dateParts(day, langCode)[isLong ? 'date' : 'dateShort'];
  const move = (days: number, isDeparture: boolean) => {
    const day = addDays(isDeparture ? departure : back, days);
    const change = () => dispatch(changeDate(day, isDeparture));
    return { day, onPress: isDeparture ? change : () => dispatch(checkDepartureWillLost(change)) };
  };
  const button = (days: -1 | 1, isDeparture: boolean) => {
    const { day, onPress } = move(days, isDeparture);
    const icon = <LormoIcons name={days < 0 ? 'double_left' : 'double_right'} size={12} style={styles.white} />;
    return (
      <Touch
        label={`${text(days < 0 ? 'LabelPreviousDay' : 'LabelNextDay') ?? ''}: ${label(day)}`}
        onPress={onPress}
        style={styles.dayButton}
      >
        {days < 0 && !isBundleRT && icon}
        <Text style={styles.dayText}>{isBundleRT ? label(day).replace(' ', '\n') : label(day)}</Text>
        {days > 0 && !isBundleRT && icon}
      </Touch>
    );
  };
  const middle = (title: string, subtitle = '') => (
    <View style={styles.middle}>
      <Text style={styles.middleTitle}>{title}</Text>
      <Text style={styles.preferences}>{subtitle}</Text>
    </View>
  );
  if (isBundleRT)
    return (
      <View style={styles.dates}>
        {button(-1, true)}
        {button(1, true)}
        {middle(`${label(departure)} - ${label(back)}`, text('FlightRoundTrip'))}
        {button(-1, false)}
        {button(1, false)}
      </View>
    );
  const title = isReturn ? 'FlightPleaseSelectReturnFlight' : 'FlightPleaseSelectDepartureFlight';
  return (
    <View style={styles.dates}>
      {button(-1, !isReturn)}
      {middle(text(title) ?? '', label(isReturn ? back : departure, true))}
      {button(1, !isReturn)}
    </View>
  );
}

const styles = StyleSheet.create({
  band: { zIndex: 1, paddingBottom: 4, backgroundColor: Colors.lormo_red },
  fill: { flex: 1, minWidth: 0 },
  white: { color: Colors.white },
  row: { zIndex: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4 },
  icon: { width: 44, height: 48, alignItems: 'center', justifyContent: 'center' },
  route: { ...Letters.title, color: Colors.white },
  preferences: { ...Letters.small, color: Colors.white },
  menu: {
    position: 'absolute',
    top: 48,
    right: 12,
    minWidth: 200,
    paddingVertical: 6,
    borderRadius: Corners.card,
    backgroundColor: Colors.white,
    boxShadow: '0 6px 20px #21212140',
  },
  menuItem: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 18 },
  menuText: Letters.text,
  dates: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    paddingHorizontal: 8,
  },
  dayButton: { flexDirection: 'row', alignItems: 'center', gap: 5, minWidth: 44, minHeight: 44, paddingHorizontal: 6 },
  dayText: { ...Letters.small, textAlign: 'center', color: Colors.white },
  middle: { flex: 1, alignItems: 'center' },
  middleTitle: { ...Letters.text, textAlign: 'center', fontWeight: '700', color: Colors.white },
});
