import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { confirm } from '@/core/popups';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { userIsMember } from '@/core/user';
import { useTopSpace } from '../Frame';
import type { GlyphName } from '../glyphs';
import { IconButton } from '../IconButton';
import { LormoIcons } from '../LormoIcons';
import { Sheet } from '../Sheet';
import { Text } from '../Text';
import { Title } from '../Title';
import { Touch } from '../Touch';
import { Letters, LormoImages, Tones } from '../theme';
import { useScreenTitle } from '../useScreenTitle';

interface Props {
  readonly title: string;
  readonly subtitle?: string;
  readonly goBack: () => unknown;
  /** Choices of the product's own, before signing in. */
  readonly menu?: readonly { readonly label?: string; readonly onPress: () => unknown }[];
  /** A row of ways to other days. */
  readonly children?: ReactNode;
}
/** Another search loses the results, so it asks first. */
const searchAnew = (): Step => (dispatch) =>
  dispatch(
    confirm('PaymentHomeRedirectionMessage', 'MasterCancel', 'AutomatedOfferMasterYes', () =>
      dispatch(navigate('BACK')),
    ),
  );

/** The head of a results page: what was searched. */
export function ResultsHead({ title, subtitle, goBack, menu: own = [], children }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const isMember = useSelector(userIsMember);
  const menu = isMember ? own : [...own, { label: text('MasterLogin'), onPress: () => dispatch(navigate('Auth')) }];
  const [isOpen, setOpen] = useState(false);
  useScreenTitle(title);
  const button = (icon: GlyphName, key: string, onPress: () => unknown, size: number = LormoImages.large) => (
    <IconButton isOnce label={text(key) ?? ''} wrapperStyle={styles.icon} onPress={onPress}>
      <LormoIcons name={icon} size={size} style={styles.white} />
    </IconButton>
  );
  return (
    <View style={[styles.band, { paddingTop: useTopSpace() }]}>
      <View style={styles.row}>
        {button('arrow-back', 'LabelBack', goBack, LormoImages.xlarge)}
        <View style={styles.fill}>
          <Title>{title}</Title>
          {!!subtitle && <Text style={styles.small}>{subtitle}</Text>}
        </View>
        {button('search', 'MetadataNavigatorSearchMobile', () => dispatch(searchAnew()))}
        {menu.length > 0 && button('system_menu', 'MetadataNavigatorMenuMobile', () => setOpen(true))}
        <Sheet isVisible={isOpen} closeModal={() => setOpen(false)} title={text('MetadataNavigatorMenuMobile')}>
          <View role="menu" aria-label={text('MetadataNavigatorMenuMobile')}>
            {menu.map(({ label, onPress }) => (
              <Touch
                key={label}
                role="menuitem"
                style={styles.menuItem}
                onPress={() => {
                  setOpen(false);
                  onPress();
                }}
              >
                <Text style={Letters.text}>{label}</Text>
              </Touch>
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
  /** Several stand side by side: the day in two lines, without an arrow. */
  readonly isNarrow?: boolean;
  /** "25 Dec" */
  readonly day: string;
  /** Nobody travels then any more. */
  readonly isOver: boolean;
  readonly onPress: () => unknown;
}
/** Leads to the day before or after. */
export function DayButton({ isNext = false, isNarrow = false, day, isOver, onPress }: DayProps) {
  const text = useText();
  const icon = <LormoIcons name={isNext ? 'double_right' : 'double_left'} size={12} style={styles.white} />;
  return (
    <Touch
      label={`${text(isNext ? 'LabelNextDay' : 'LabelPreviousDay') ?? ''}: ${day}`}
      disabled={isOver}
      onPress={onPress}
      style={[styles.day, isOver && styles.over]}
    >
      {!isNext && !isNarrow && icon}
      <Text style={[styles.small, styles.centred]}>{isNarrow ? day.replace(' ', '\n') : day}</Text>
      {isNext && !isNarrow && icon}
    </Touch>
  );
}
/** Stands between the days: what to do, and for when. */
export const DayTitle = ({ title, subtitle }: { readonly title?: string; readonly subtitle?: string }) => (
  <View style={styles.middle}>
    <Text style={styles.dayTitle}>{title}</Text>
    <Text style={styles.small}>{subtitle}</Text>
  </View>
);

const styles = StyleSheet.create({
  band: { zIndex: 1, paddingBottom: 4, backgroundColor: Tones.brand },
  fill: { flex: 1, minWidth: 0 },
  white: { color: Tones.onColor },
  row: { zIndex: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4 },
  icon: { width: 44, height: 48, alignItems: 'center', justifyContent: 'center' },
  small: { ...Letters.small, color: Tones.onColor },
  menuItem: { minHeight: 48, justifyContent: 'center' },
  dates: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    paddingHorizontal: 8,
  },
  centred: { textAlign: 'center' },
  middle: { flex: 1, alignItems: 'center' },
  dayTitle: { ...Letters.text, textAlign: 'center', fontWeight: '700', color: Tones.onColor },
  day: { flexDirection: 'row', alignItems: 'center', gap: 5, minWidth: 44, minHeight: 44, paddingHorizontal: 6 },
  over: { opacity: 0.5 },
});
