import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { interpolate, useText } from '@/core/dictionary';
import { useDisplayMoney } from '@/refdata/currency';
import { formatMoney } from '@/refdata/money';
import { useNames } from '@/refdata/names';
import { CenteredModal } from '@/ui/CenteredModal';
import { Group } from '@/ui/Group';
import { LormoIcons } from '@/ui/LormoIcons';
import { Sheet } from '@/ui/Sheet';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { LormoImages, Palette, Radius, Spacing, Typography } from '@/ui/theme';
import {
  type Choices,
  type Direction,
  getPackageIndex,
  getPackageList,
  getSelectedPackage,
  type Offers,
  selectPackage,
} from './choices';
import { getExtraLines, getOptionLines, getPackageName, getPackagePrice, type PackageList } from './packages';

export interface ChoiceProps {
  readonly offers: Offers;
  readonly choices: Choices;
  readonly onChange: (next: Choices) => unknown;
}
const titles = ['FlightPackagesOutboundFlightTitle', 'FlightPackagesReturnFlightTitle'] as const;

/** Fare packages per direction; hidden if the airline sells only one fare. */
export function FarePackages({ offers, choices, onChange }: ChoiceProps) {
  const directions = ([0, 1] as const).filter(
    (direction) => getPackageList(offers, direction) && !(direction === 1 && offers.coversBothWays),
  );
  if (!directions.length) return null;
  return (
    <View style={styles.packages}>
      {directions.map((direction) => (
        <DirectionPackages key={direction} direction={direction} {...{ offers, choices, onChange }} />
      ))}
    </View>
  );
}

/** A link that explains fare packages. */
function PackagesInfo() {
  const text = useText();
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Touchable onPress={() => setOpen(true)} style={styles.explain}>
        <Text style={styles.link}>
          {`${text('FlightPackagesChangePackageDescription') ?? ''} (${text('FlightWhatIsThis') ?? ''})`}
        </Text>
      </Touchable>
      <CenteredModal
        isVisible={isOpen}
        closeModal={() => setOpen(false)}
        title={text('FlightPackagesFlightPackageCaption')}
        headerTitleStyle={{ color: Palette.action }}
        content={<Text style={styles.note}>{text('FlightPackagesFlightPackageInformation')}</Text>}
      />
    </>
  );
}

/** The selected package; a tap lists all. */
function DirectionPackages({ direction, offers, choices, onChange }: ChoiceProps & { readonly direction: Direction }) {
  const text = useText();
  const names = useNames();
  const [isOpen, setOpen] = useState(false);
  const list = getPackageList(offers, direction)!;
  const chosen = getSelectedPackage(offers, choices, direction)!;
  const company = names.airline(list.company);
  const title = `${interpolate(text(titles[direction]), '').trim()} ${company}`;
  const name = `${text('FlightPackagesPackage') ?? ''} ${getPackageName(chosen, text)}`;
  return (
    <>
      <Touchable state={{ expanded: isOpen }} onPress={() => setOpen(true)} style={styles.button}>
        <View style={styles.fill}>
          <Text style={styles.muted}>{title}</Text>
          <Text style={Typography.headline}>{name}</Text>
        </View>
        <LormoIcons name="chevron_down" size={LormoImages.small} style={{ color: Palette.muted }} />
      </Touchable>
      <Sheet
        isVisible={isOpen}
        closeModal={() => setOpen(false)}
        title={`${company} ${text('FlightPackagesFlightPackages') ?? ''}`}
      >
        <PackagesInfo />
        <Group style={styles.cards}>
          {list.packages.map(({ BasePrice }, packageIndex) =>
            packageIndex > 0 && BasePrice === undefined ? null : (
              <PackageCard
                key={packageIndex}
                list={list}
                packageIndex={packageIndex}
                isChosen={packageIndex === getPackageIndex(offers, choices, direction)}
                onPress={() => {
                  setOpen(false);
                  onChange(selectPackage(offers, choices, direction, packageIndex));
                }}
              />
            ),
          )}
        </Group>
      </Sheet>
    </>
  );
}

interface CardProps {
  readonly list: PackageList;
  readonly packageIndex: number;
  readonly isChosen: boolean;
  readonly onPress: () => unknown;
}
function PackageCard({ list, packageIndex, isChosen, onPress }: CardProps) {
  const text = useText();
  const toDisplayMoney = useDisplayMoney();
  const fare = list.packages[packageIndex]!;
  return (
    <Touchable
      role="radio"
      state={{ checked: isChosen }}
      onPress={onPress}
      style={[styles.card, isChosen && styles.chosen]}
    >
      <View style={styles.head}>
        <LormoIcons
          name={isChosen ? 'dot-circle-o' : 'circle-o'}
          size={LormoImages.medium}
          style={{ color: isChosen ? Palette.action : Palette.muted }}
        />
        <Text style={styles.name}>{getPackageName(fare, text)}</Text>
        <Text style={Typography.title}>{formatMoney(toDisplayMoney(getPackagePrice(fare)))}</Text>
      </View>
      {[...getExtraLines(fare, text), ...getOptionLines(list, fare, text)].map((line) => (
        <View key={line} style={styles.line}>
          <Text aria-hidden style={Typography.body}>
            •
          </Text>
          <Text style={[Typography.body, styles.fill]}>{line}</Text>
        </View>
      ))}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  packages: { gap: Spacing.field },
  explain: { justifyContent: 'center', minHeight: 44 },
  link: { ...Typography.body, color: Palette.action, textDecorationLine: 'underline' },
  note: { ...Typography.body, marginTop: Spacing.field },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.field,
    minHeight: 60,
    paddingVertical: 8,
    paddingHorizontal: Spacing.field,
    borderWidth: 1,
    borderColor: Palette.border,
    borderRadius: Radius.card,
    backgroundColor: Palette.card,
  },
  fill: { flex: 1 },
  muted: { ...Typography.caption, color: Palette.muted },
  cards: { gap: Spacing.field },
  card: {
    gap: 6,
    padding: Spacing.field,
    borderWidth: 2,
    borderColor: Palette.divider,
    borderRadius: Radius.card,
    backgroundColor: Palette.card,
  },
  chosen: { borderColor: Palette.action },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { ...Typography.headline, flex: 1 },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: 8, paddingLeft: 28 },
});
