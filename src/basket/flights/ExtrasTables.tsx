import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import type { GlyphName } from '@/ui/glyphs';
import { LormoIcons } from '@/ui/LormoIcons';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { LormoImages, Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { type ExtraKind, getExtraBaggage, getSeatsAndMeals } from './extras';
import type { FlightPage, FlightPurchase } from './groups';

interface Props {
  readonly page: FlightPage;
  readonly purchase: FlightPurchase;
}

const Traveller = ({ title }: { readonly title: string }) => (
  <Text role="heading" aria-level={3} style={Typography.headline}>
    {title}
  </Text>
);

const BaggageTable = ({
  page,
  purchase,
  kind,
  titleKey,
}: Props & { readonly kind: ExtraKind; readonly titleKey: string }) => {
  const text = useText();
  const travellers = getExtraBaggage(purchase, page, kind, text);
  if (!travellers.length) return null;
  return (
    <SummarySection title={text(titleKey)} icon="menu_tickets">
      {travellers.map(({ title, lines }, index) => (
        <View key={index} style={styles.group}>
          <Traveller title={title} />
          {lines.map(({ direction, value }, at) => (
            <View key={at} accessible style={styles.row}>
              <Text style={[Typography.body, styles.shrink]}>{direction}</Text>
              <Text style={styles.value}>{value}</Text>
            </View>
          ))}
        </View>
      ))}
    </SummarySection>
  );
};
/** Extra baggage beyond the package; hidden if there is none. */
export const ExtraBaggageTable = (props: Props) => (
  <BaggageTable kind="SelectedBaggageOptions" titleKey="FlightBaggageOptionsSelectedExtraBaggages" {...props} />
);
export const ExtraHandBaggageTable = (props: Props) => (
  <BaggageTable kind="SelectedHandBaggageOptions" titleKey="FlightBaggageOptionsSelectedExtraHandBaggages" {...props} />
);

const Box = ({ icon, value, isSeat }: { readonly icon: GlyphName; readonly value: string; isSeat?: boolean }) => (
  <View style={styles.box}>
    <LormoIcons name={icon} size={LormoImages.small} style={{ color: Palette.muted }} />
    <Text style={[isSeat ? Typography.headline : Typography.body, styles.shrink]}>{value}</Text>
  </View>
);

/** Seats and meals of each flight; hidden if nothing was selected. */
export function SeatAndMealTable({ page, purchase }: Props) {
  const text = useText();
  const travellers = getSeatsAndMeals(purchase, page, text);
  if (!travellers.length) return null;
  return (
    <SummarySection title={text('FlightAdditionalInfoHeader')} icon="menu_tickets">
      {travellers.map(({ title, directions }, index) => (
        <View key={index} style={styles.group}>
          <Traveller title={title} />
          {directions.map((direction, at) => (
            <View key={at} style={styles.direction}>
              <Text style={styles.quiet}>{direction.title}</Text>
              {direction.flights.map(({ route, meal, seat }) => (
                <View key={route} accessible style={styles.flight}>
                  <Text style={styles.route}>{route}</Text>
                  {!!meal && <Box icon="meal" value={meal} />}
                  {!!seat && <Box icon="seat-recline-extra" value={seat} isSeat />}
                </View>
              ))}
            </View>
          ))}
        </View>
      ))}
    </SummarySection>
  );
}

const styles = StyleSheet.create({
  shrink: { flexShrink: 1 },
  group: { gap: 8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: Spacing.field },
  value: { ...Typography.body, fontWeight: '700', flexGrow: 1, textAlign: 'right' },
  direction: { gap: 6 },
  quiet: { ...Typography.caption, color: Palette.muted },
  flight: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  route: { ...Typography.body, width: '100%' },
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: Spacing.field,
    borderRadius: Radius.field,
    backgroundColor: Palette.background,
  },
});
