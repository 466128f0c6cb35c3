import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { interpolate, useText } from '@/core/dictionary';
import { PrimaryInfo } from '@/ui/InfoBox';
import { LormoIcons } from '@/ui/LormoIcons';
import { type Note, NotesModal } from '@/ui/NotesModal';
import { OldPrice } from '@/ui/OldPrice';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { Total } from '@/ui/Total';
import { Touchable } from '@/ui/Touchable';
import { LormoImages, Palette, Radius, Spacing, scaleWithFont, Typography } from '@/ui/theme';
import { formatPrice, type PriceInfo, type PriceOption, type PriceRow } from './price';

interface Props {
  readonly price: PriceInfo;
  readonly notes?: readonly Note[];
  readonly toggle?: { readonly [Option in PriceOption]?: () => unknown };
  /** Collapsed to the total, since a form follows. */
  readonly isCollapsed?: boolean;
  /** Shown above the rows. */
  readonly children?: ReactNode;
}
export function PriceSection({ price, notes = [], toggle, isCollapsed = false, children }: Props) {
  const text = useText();
  const [hasDetails, setDetails] = useState(false);
  const [hasNotes, setNotes] = useState(false);
  const { rows, details, points, last, total, before } = price;
  const insurance = rows.find(({ checkbox }) => checkbox?.option === 'travelInsurance' && checkbox.isSelected);
  const areDetailsShown = !isCollapsed || hasDetails;
  // A paid booking may be incomplete
  if (!total && !points && !rows.some(({ value }) => value)) return null;
  return (
    <SummarySection
      title={text('FlightPriceInformation')}
      icon="wallet"
      buttonTag={text('FlightImportantNotes')}
      onPressButton={notes.length ? () => setNotes(true) : undefined}
    >
      {children}
      {areDetailsShown && (
        <View>
          {rows.map((row, index) =>
            row.checkbox ? <CheckboxRow key={index} {...row} toggle={toggle} /> : <Row key={index} {...row} />,
          )}
          {hasDetails && details.map((row, index) => <Row key={index} {...row} isMuted />)}
          {points && (
            <View style={styles.points}>
              <Row {...points} isBold />
            </View>
          )}
          {last && <Row {...last} />}
        </View>
      )}
      <View style={[styles.foot, areDetailsShown && styles.line]}>
        {(isCollapsed || details.length > 0) && (
          <Touchable state={{ expanded: hasDetails }} onPress={() => setDetails(!hasDetails)} style={styles.fold}>
            <Text style={styles.link}>{text('FlightPriceDetails')}</Text>
            <LormoIcons name={hasDetails ? 'chevron_up' : 'chevron_down'} size={LormoImages.xsmall} />
          </Touchable>
        )}
        <View style={styles.total}>
          <OldPrice>{formatPrice(before)}</OldPrice>
          <Total value={formatPrice(total)} />
          {insurance && !areDetailsShown && (
            <Text style={styles.included}>{interpolate(text('ShoppingWithInsurance'), insurance.value)}</Text>
          )}
        </View>
      </View>
      {insurance && areDetailsShown && <PrimaryInfo text={text('ShoppingInsurancePriceMessage')} />}
      <NotesModal isVisible={hasNotes} notes={notes} closeModal={() => setNotes(false)} />
    </SummarySection>
  );
}

interface RowProps extends PriceRow {
  readonly isMuted?: boolean;
  readonly isBold?: boolean;
}
const Row = ({ label, value, isMuted, isBold }: RowProps) => (
  <View accessible style={styles.row}>
    <Text style={[styles.label, isMuted && styles.quiet]}>{label}</Text>
    <Text style={[styles.value, isMuted && styles.quiet, isBold && styles.bold]}>{value}</Text>
  </View>
);
const CheckboxRow = ({ label, value, checkbox, toggle }: PriceRow & Pick<Props, 'toggle'>) => (
  <Touchable
    role="checkbox"
    state={{ checked: checkbox!.isSelected }}
    label={`${label}, ${value}`}
    onPress={toggle?.[checkbox!.option]}
    style={[styles.row, styles.ticked]}
  >
    <LormoIcons
      name={checkbox!.isSelected ? 'checkbox' : 'checkbox_empty'}
      size={LormoImages.medium}
      style={{ color: checkbox!.isSelected ? Palette.action : Palette.muted }}
    />
    <Text style={styles.label}>{label}</Text>
    <Text style={[styles.value, !checkbox!.isSelected && styles.quiet]}>{value}</Text>
  </Touchable>
);

const styles = StyleSheet.create({
  // With large fonts, the amount wraps
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    columnGap: Spacing.field,
    minHeight: 32,
  },
  ticked: { minHeight: 44, columnGap: 8 },
  label: { ...Typography.body, flexGrow: 1, flexBasis: scaleWithFont(110) },
  value: { ...Typography.body, marginLeft: 'auto', textAlign: 'right', fontVariant: ['tabular-nums'] },
  quiet: { color: Palette.muted },
  bold: { fontWeight: '700' },
  points: {
    marginVertical: 6,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: Radius.field,
    backgroundColor: Palette.highlight,
  },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  line: { paddingTop: 8, borderTopWidth: 1, borderColor: Palette.border },
  fold: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
  link: { ...Typography.body, color: Palette.action },
  total: { marginLeft: 'auto', alignItems: 'flex-end' },
  included: { ...Typography.caption, color: Palette.muted },
});
