import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FlightDetailPopup } from '@/basket/flightDetail/FlightDetailPopup';
import { type FlightOffer, getDayDiff, getHourText, getStopText } from '@/basket/searchResults';
import { getBaggageTextWithoutTickets } from '@/basket/segmentDetails';
import { addDays, type Day } from '@/core/day';
import { counted, useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userCurrency, userIsMember, userLanguage } from '@/core/user';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import { setChooseCurrencyVisibility } from '@/refdata/choosers/slice';
import { useConversion } from '@/refdata/currency';
import { dateParts } from '@/ui/calendarNames';
import { useTopSpace } from '@/ui/Frame';
import { IconButton } from '@/ui/IconButton';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Colors, LormoFonts, LormoImages, ViewCurrency } from '@/ui/theme';
import { changeDate, checkDepartureWillLost, onBackPress, onBackPressWithInfo, openLogin } from '../steps';
import { DayMark, Logos } from './Card';

/** What was searched, with ways to another day; in a round trip also the departure that was chosen. */
export function SearchResultsHeader() {
  const criteria = useSelector(({ Flight }) => Flight.search.searchCriteria);
  const { results, chosenFlights } = useSelector(({ Flight }) => Flight.search.base);
  // The bars' own height leaves some of the space that a title needs
  const band = [styles.band, { paddingTop: useTopSpace() - 4 }];
  if (!criteria) return <View style={band} />;
  const departure = criteria.tripType.roundTrip.isSelected ? chosenFlights.departure : null;
  const isBundleRT = !!results?.isBundle && results.isRoundTrip;
  return (
    <View style={band}>
      <FlightDetailSection criteria={criteria} isReturn={!!departure} isBundleRT={isBundleRT} />
      {departure && <ChosenFlightSection offer={departure} day={criteria.date.departure} />}
      {results && <DateNavSection criteria={criteria} isReturn={!!departure} isBundleRT={isBundleRT} />}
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
  const { originDestination, date, preferences } = criteria;
  const { cabin, paxes } = preferences.passengerAndClass;
  const codes = [originDestination.origin.code, originDestination.destination.code];
  const short = (day: Day) => dateParts(day, langCode).dateShort;
  const dates = `${short(isReturn ? date.return : date.departure)}${isBundleRT ? ` ${short(date.return)}` : ''}`;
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
          {(isReturn ? codes.toReversed() : codes).join(' - ')}
        </Text>
        <Text numberOfLines={1} style={styles.preferences}>
          {`${dates} - ${counted(text, count, 'FlightPassenger')} ${text(cabin) ?? ''}`}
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

function ChosenFlightSection({ offer, day }: { readonly offer: FlightOffer; readonly day: Day }) {
  const text = useText();
  const langCode = useLanguage();
  const toUser = useConversion();
  const currencyCode = useSelector(userCurrency);
  const [isOpen, open] = useState(false);
  const currency = (ViewCurrency(currencyCode) ?? '').toUpperCase();
  const { leg } = offer;
  const { dateShort, year, dayShort } = dateParts(day, langCode);
  const details = leg.Segments[0]?.Details;
  return (
    <>
      <Touch onPress={() => open(true)} style={styles.chosen}>
        <View style={styles.fill}>
          <Text style={styles.chosenDate}>
            <Text style={styles.bold}>{text('FlightDepartureSearchResult')}: </Text>
            {`${dateShort} ${year}, ${dayShort} (${getStopText(leg, text)})`}
          </Text>
          <View style={styles.chosenRow}>
            <Logos codes={[...new Set(leg.Segments.map(({ MarketingAirline }) => MarketingAirline))]} />
            <Text style={styles.hours}>{getHourText(leg)}</Text>
            <DayMark days={getDayDiff(leg)} />
            <View style={styles.baggage}>
              <LormoIcons name="suitcase" size={12} style={{ color: Colors.grey_8 }} />
              <Text style={styles.baggageText}>
                {details && (getBaggageTextWithoutTickets(details, text) || text('FlightHandBaggageAllowance'))}
              </Text>
            </View>
          </View>
        </View>
        <View style={styles.prices}>
          {offer.discount > 0 && (
            <Text style={styles.oldPrice}>
              {toUser(offer.currency, offer.price + offer.discount)} {currency}
            </Text>
          )}
          <Text style={styles.price}>
            {toUser(offer.currency, offer.price)} {currency}
          </Text>
        </View>
        <LormoIcons name="info_circle" size={LormoImages.small} />
      </Touch>
      <FlightDetailPopup offer={offer} isVisible={isOpen} closePopup={() => open(false)} />
    </>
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
  band: { zIndex: 1, paddingBottom: 8, backgroundColor: Colors.lormo_red },
  fill: { flex: 1, minWidth: 0 },
  white: { color: Colors.white },
  bold: { fontWeight: '700' },
  row: { zIndex: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4 },
  icon: { width: 44, height: 48, alignItems: 'center', justifyContent: 'center' },
  route: { fontSize: LormoFonts.large, fontWeight: '700', color: Colors.white },
  preferences: { fontSize: LormoFonts.xsmall_2, color: Colors.white },
  menu: {
    position: 'absolute',
    top: 48,
    right: 12,
    minWidth: 200,
    paddingVertical: 6,
    borderRadius: 8,
    backgroundColor: Colors.white,
    boxShadow: '0 6px 20px #21212140',
  },
  menuItem: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 18 },
  menuText: { fontSize: LormoFonts.small_2, color: Colors.black_1 },
  chosen: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginHorizontal: 12,
    marginVertical: 6,
    padding: 12,
    borderRadius: 8,
    backgroundColor: Colors.white,
  },
  chosenDate: { fontSize: LormoFonts.xsmall_2, color: Colors.black_3 },
  chosenRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: 2, marginTop: 6 },
  hours: { flexShrink: 0, fontSize: LormoFonts.small_1, fontWeight: '700', color: Colors.black_1 },
  baggage: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  baggageText: { fontSize: LormoFonts.xsmall_1, color: Colors.grey_8 },
  prices: { alignItems: 'flex-end' },
  oldPrice: { fontSize: LormoFonts.xsmall_1, color: Colors.grey_8, textDecorationLine: 'line-through' },
  price: { fontSize: LormoFonts.medium, fontWeight: '700', color: Colors.black_1 },
  dates: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    paddingHorizontal: 8,
  },
  dayButton: { flexDirection: 'row', alignItems: 'center', gap: 5, minWidth: 44, minHeight: 44, paddingHorizontal: 6 },
  dayText: { textAlign: 'center', fontSize: LormoFonts.xsmall_2, color: Colors.white },
  middle: { flex: 1, alignItems: 'center' },
  middleTitle: { textAlign: 'center', fontSize: LormoFonts.small_1, fontWeight: '700', color: Colors.white },
});
