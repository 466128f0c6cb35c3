import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fill, useText } from '@/core/dictionary';
import { PrimaryInfo } from '@/ui/InfoBox';
import { LormoIcons } from '@/ui/LormoIcons';
import { type Note, NotesModal } from '@/ui/NotesModal';
import { OldPrice } from '@/ui/OldPrice';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { Total } from '@/ui/Total';
import { Touch } from '@/ui/Touch';
import { Corners, forWords, Letters, LormoImages, Space, Tones } from '@/ui/theme';
import { type PriceInfo, type PriceOption, type PriceRow, priceText } from './price';

interface Props {
  readonly price: PriceInfo;
  readonly notes?: readonly Note[];
  /** Takes an insurance, or leaves it. */
  readonly toggle?: { readonly [Option in PriceOption]?: () => unknown };
  /** A form follows: all but the total opens on demand. */
  readonly isFolded?: boolean;
  /** Stands above the rows: what changes them. */
  readonly children?: ReactNode;
}
/** What it costs, whatever it is: its rows, what they are made of, what one earns, and the total. */
export function PriceSection({ price, notes = [], toggle, isFolded = false, children }: Props) {
  const text = useText();
  const [hasDetails, setDetails] = useState(false);
  const [hasNotes, setNotes] = useState(false);
  const { rows, details, points, last, total, before } = price;
  const insurance = rows.find(({ tick }) => tick?.option === 'travelInsurance' && tick.isSelected);
  const isWhole = !isFolded || hasDetails;
  return (
    <SummarySection
      title={text('FlightPriceInformation')}
      icon="wallet"
      buttonTag={text('FlightImportantNotes')}
      onPressButton={notes.length ? () => setNotes(true) : undefined}
    >
      {children}
      {isWhole && (
        <View>
          {rows.map((row, index) =>
            row.tick ? <TickedRow key={index} {...row} toggle={toggle} /> : <Row key={index} {...row} />,
          )}
          {hasDetails && details.map((row) => <Row key={row.label} {...row} isQuiet />)}
          {points && (
            <View style={styles.points}>
              <Row {...points} isBold />
            </View>
          )}
          {last && <Row {...last} />}
        </View>
      )}
      <View style={[styles.foot, isWhole && styles.line]}>
        {(isFolded || details.length > 0) && (
          <Touch state={{ expanded: hasDetails }} onPress={() => setDetails(!hasDetails)} style={styles.fold}>
            <Text style={styles.link}>{text('FlightPriceDetails')}</Text>
            <LormoIcons name={hasDetails ? 'chevron_up' : 'chevron_down'} size={LormoImages.xsmall} />
          </Touch>
        )}
        <View style={styles.total}>
          <OldPrice>{before && priceText(before)}</OldPrice>
          <Total value={priceText(total)} />
          {insurance && !isWhole && (
            <Text style={styles.included}>{fill(text('ShoppingWithInsurance'), insurance.value)}</Text>
          )}
        </View>
      </View>
      {insurance && isWhole && <PrimaryInfo text={text('ShoppingInsurancePriceMessage')} />}
      <NotesModal isVisible={hasNotes} notes={notes} closeModal={() => setNotes(false)} />
    </SummarySection>
  );
}

interface RowProps extends PriceRow {
  readonly isQuiet?: boolean;
  readonly isBold?: boolean;
}
const Row = ({ label, value, isQuiet, isBold }: RowProps) => (
  <View accessible style={styles.row}>
    <Text style={[styles.label, isQuiet && styles.quiet]}>{label}</Text>
    <Text style={[styles.value, isQuiet && styles.quiet, isBold && styles.bold]}>{value}</Text>
  </View>
);
const TickedRow = ({ label, value, tick, toggle }: PriceRow & Pick<Props, 'toggle'>) => (
  <Touch
    role="checkbox"
    state={{ checked: tick!.isSelected }}
    label={`${label}, ${value}`}
    onPress={toggle?.[tick!.option]}
    style={[styles.row, styles.ticked]}
  >
    <LormoIcons
      name={tick!.isSelected ? 'checkbox' : 'checkbox_empty'}
      size={LormoImages.medium}
      style={{ color: tick!.isSelected ? Tones.action : Tones.quiet }}
    />
    <Text style={styles.label}>{label}</Text>
    <Text style={[styles.value, !tick!.isSelected && styles.quiet]}>{value}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  // Enlarged, the sum goes below its words
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    columnGap: Space.field,
    minHeight: 32,
  },
  ticked: { minHeight: 44, columnGap: 8 },
  label: { ...Letters.text, flexGrow: 1, flexBasis: forWords(110) },
  value: { ...Letters.text, marginLeft: 'auto', textAlign: 'right', fontVariant: ['tabular-nums'] },
  quiet: { color: Tones.quiet },
  bold: { fontWeight: '700' },
  points: {
    marginVertical: 6,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: Corners.field,
    backgroundColor: Tones.pale,
  },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  line: { paddingTop: 8, borderTopWidth: 1, borderColor: Tones.border },
  fold: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
  link: { ...Letters.text, color: Tones.action },
  total: { marginLeft: 'auto', alignItems: 'flex-end' },
  included: { ...Letters.small, color: Tones.quiet },
});
