import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { confirm } from '@/core/popups';
import { type Thunk, useDispatch, useSelector } from '@/core/state';
import { userIsMember } from '@/core/user';
import { scaledWidth } from '@/platform/window';
import type { GlyphName } from '../glyphs';
import { IconButton } from '../IconButton';
import { LormoIcons } from '../LormoIcons';
import { Sheet } from '../Sheet';
import { useTopInset } from '../SlidingModal';
import { Text } from '../Text';
import { Title } from '../Title';
import { Touchable } from '../Touchable';
import { LormoImages, maxLabelScale, Palette, scaleWithFont, Typography } from '../theme';
import { useScreenTitle } from '../useScreenTitle';

interface Props {
  readonly title: string;
  readonly subtitle?: string;
  readonly goBack: () => unknown;
  /** Product-specific menu items, above "Sign in". */
  readonly menu?: readonly { readonly label?: string; readonly onPress: () => unknown }[];
  /** Buttons for other days. */
  readonly children?: ReactNode;
}
/** Asks for confirmation, since a new search discards the results. */
const confirmNewSearch = (): Thunk => (dispatch) =>
  dispatch(
    confirm('PaymentHomeRedirectionMessage', 'MasterCancel', 'AutomatedOfferMasterYes', () =>
      dispatch(navigate('BACK')),
    ),
  );

export function ResultsHeader({ title, subtitle, goBack, menu: menuItems = [], children }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const isMember = useSelector(userIsMember);
  const menu = isMember
    ? menuItems
    : [...menuItems, { label: text('MasterLogin'), onPress: () => dispatch(navigate('Auth')) }];
  const [isOpen, setOpen] = useState(false);
  useScreenTitle(title);
  const button = (icon: GlyphName, key: string, onPress: () => unknown, size: number = LormoImages.large) => (
    <IconButton preventDoubleTap label={text(key) ?? ''} wrapperStyle={styles.icon} onPress={onPress}>
      <LormoIcons name={icon} size={size} style={styles.white} />
    </IconButton>
  );
  return (
    <View style={[styles.band, { paddingTop: useTopInset() }]}>
      <View style={styles.row}>
        {button('arrow-back', 'LabelBack', goBack, LormoImages.xlarge)}
        <View style={styles.fill}>
          <Title>{title}</Title>
          {!!subtitle && <Text style={styles.small}>{subtitle}</Text>}
        </View>
        {button('search', 'MetadataNavigatorSearchMobile', () => dispatch(confirmNewSearch()))}
        {menu.length > 0 && button('system_menu', 'MetadataNavigatorMenuMobile', () => setOpen(true))}
        <Sheet isVisible={isOpen} closeModal={() => setOpen(false)} title={text('MetadataNavigatorMenuMobile')}>
          <View role="menu" aria-label={text('MetadataNavigatorMenuMobile')}>
            {menu.map(({ label, onPress }, index) => (
              <Touchable
                key={index}
                role="menuitem"
                style={styles.menuItem}
                onPress={() => {
                  setOpen(false);
                  onPress();
                }}
              >
                <Text style={Typography.body}>{label}</Text>
              </Touchable>
            ))}
          </View>
        </Sheet>
      </View>
      {children && <View style={styles.dates}>{children}</View>}
    </View>
  );
}

interface DayProps {
  readonly isNext?: boolean;
  /** Names the trip in a `DayPair`: "Outbound". */
  readonly tripName?: string;
  /** "25 Dec" */
  readonly day: string;
  /** The day has passed. */
  readonly isOver: boolean;
  readonly onPress: () => unknown;
}
export function DayButton({ isNext = false, tripName, day, isOver, onPress }: DayProps) {
  const text = useText();
  const icon = <LormoIcons name={isNext ? 'double_right' : 'double_left'} size={12} style={styles.white} />;
  return (
    <Touchable
      label={`${tripName ? `${tripName}, ` : ''}${text(isNext ? 'LabelNextDay' : 'LabelPreviousDay') ?? ''}: ${day}`}
      disabled={isOver}
      onPress={onPress}
      style={[styles.day, !!tripName && styles.belowTitle, isOver && styles.over]}
    >
      {!isNext && icon}
      <Text maxFontSizeMultiplier={maxLabelScale} style={styles.small}>
        {day}
      </Text>
      {isNext && icon}
    </Touchable>
  );
}
interface DayBarProps {
  readonly title?: string;
  readonly subtitle: string;
  readonly previous: ReactNode;
  readonly next: ReactNode;
}
/** The title between the day buttons; with large fonts above them. */
export function DayBar({ title, subtitle, previous, next }: DayBarProps) {
  const heading = (
    <Text maxFontSizeMultiplier={maxLabelScale} style={styles.dayTitle}>
      {title}
    </Text>
  );
  const isNarrow = scaledWidth < 300;
  return (
    <View style={styles.fill}>
      {isNarrow && heading}
      <View style={styles.dayRow}>
        {previous}
        <View style={styles.middle}>
          {!isNarrow && heading}
          <Text maxFontSizeMultiplier={maxLabelScale} style={[styles.small, styles.center]}>
            {subtitle}
          </Text>
        </View>
        {next}
      </View>
    </View>
  );
}
/** Day buttons of one of two trips, below its title. */
export const DayPair = ({ title, children }: { readonly title: string; readonly children: ReactNode }) => (
  <View style={styles.pair}>
    <Text style={styles.pairTitle}>{title}</Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  band: { zIndex: 1, paddingBottom: 4, backgroundColor: Palette.brand },
  fill: { flex: 1, minWidth: 0 },
  white: { color: Palette.onColor },
  row: { zIndex: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4 },
  icon: { width: 44, height: 48, alignItems: 'center', justifyContent: 'center' },
  small: { ...Typography.caption, color: Palette.onColor },
  menuItem: { minHeight: 48, justifyContent: 'center' },
  dates: { flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingHorizontal: 8 },
  dayRow: { flexDirection: 'row', alignItems: 'center' },
  center: { textAlign: 'center' },
  pair: { flexGrow: 1, flexBasis: scaleWithFont(140), flexDirection: 'row', justifyContent: 'space-between' },
  // Over the buttons, which keep their full height for touch
  pairTitle: {
    ...Typography.caption,
    position: 'absolute',
    width: '100%',
    textAlign: 'center',
    fontWeight: '700',
    color: Palette.onColor,
    pointerEvents: 'none',
  },
  belowTitle: { paddingTop: scaleWithFont(18) },
  middle: { flex: 1, alignItems: 'center' },
  dayTitle: { ...Typography.body, textAlign: 'center', fontWeight: '700', color: Palette.onColor },
  day: { flexDirection: 'row', alignItems: 'center', gap: 5, minWidth: 44, minHeight: 44, paddingHorizontal: 6 },
  over: { opacity: 0.5 },
});
