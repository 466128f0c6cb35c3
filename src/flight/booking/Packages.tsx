import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fill, useText } from '@/core/dictionary';
import { useShownMoney } from '@/refdata/currency';
import { showMoney } from '@/refdata/money';
import { useNames } from '@/refdata/names';
import { CenteredModal } from '@/ui/CenteredModal';
import { LormoIcons } from '@/ui/LormoIcons';
import { Sheet } from '@/ui/Sheet';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, LormoImages, Space, Tones } from '@/ui/theme';
import { type Choices, choosePackage, listOf, type Offers, packageOf, placeOf, type Way } from './choices';
import { extraLines, optionLines, type PackageList, packageName, priceOf } from './packages';

export interface ChoiceProps {
  readonly offers: Offers;
  readonly choices: Choices;
  readonly change: (next: Choices) => unknown;
}
const titles = ['FlightPackagesOutboundFlightTitle', 'FlightPackagesReturnFlightTitle'] as const;

/** The fare packages of each way; nothing where the airline sells one fare only. */
export function Packages({ offers, choices, change }: ChoiceProps) {
  const ways = ([0, 1] as const).filter((way) => listOf(offers, way) && !(way === 1 && offers.isForBoth));
  if (!ways.length) return null;
  return (
    <View style={styles.packages}>
      {ways.map((way) => (
        <WayPackages key={way} way={way} {...{ offers, choices, change }} />
      ))}
    </View>
  );
}

/** What packages are, for whoever wonders. */
function Explanation() {
  const text = useText();
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Touch onPress={() => setOpen(true)} style={styles.explain}>
        <Text style={styles.link}>
          {`${text('FlightPackagesChangePackageDescription') ?? ''} (${text('FlightWhatIsThis') ?? ''})`}
        </Text>
      </Touch>
      <CenteredModal
        isVisible={isOpen}
        closeModal={() => setOpen(false)}
        title={text('FlightPackagesFlightPackageCaption')}
        headerTitleStyle={{ color: Tones.action }}
        content={<Text style={styles.note}>{text('FlightPackagesFlightPackageInformation')}</Text>}
      />
    </>
  );
}

/** The package in force; a tap shows all. */
function WayPackages({ way, offers, choices, change }: ChoiceProps & { readonly way: Way }) {
  const text = useText();
  const names = useNames();
  const [isOpen, setOpen] = useState(false);
  const list = listOf(offers, way)!;
  const chosen = packageOf(offers, choices, way)!;
  const company = names.airline(list.company);
  const title = `${fill(text(titles[way]), '').trim()} ${company}`;
  const name = `${text('FlightPackagesPackage') ?? ''} ${packageName(chosen, text)}`;
  return (
    <>
      <Touch state={{ expanded: isOpen }} onPress={() => setOpen(true)} style={styles.button}>
        <View style={styles.words}>
          <Text style={styles.quiet}>{title}</Text>
          <Text style={Letters.name}>{name}</Text>
        </View>
        <LormoIcons name="chevron_down" size={LormoImages.small} style={{ color: Tones.quiet }} />
      </Touch>
      <Sheet
        isVisible={isOpen}
        closeModal={() => setOpen(false)}
        title={`${company} ${text('FlightPackagesFlightPackages') ?? ''}`}
      >
        <Explanation />
        <View role="radiogroup" style={styles.cards}>
          {list.packages.map((_, place) => (
            <PackageCard
              key={place}
              list={list}
              place={place}
              isChosen={place === placeOf(offers, choices, way)}
              onPress={() => {
                setOpen(false);
                change(choosePackage(offers, choices, way, place));
              }}
            />
          ))}
        </View>
      </Sheet>
    </>
  );
}

interface CardProps {
  readonly list: PackageList;
  readonly place: number;
  readonly isChosen: boolean;
  readonly onPress: () => unknown;
}
function PackageCard({ list, place, isChosen, onPress }: CardProps) {
  const text = useText();
  const shown = useShownMoney();
  const fare = list.packages[place]!;
  return (
    <Touch
      role="radio"
      state={{ checked: isChosen }}
      onPress={onPress}
      style={[styles.card, isChosen && styles.chosen]}
    >
      <View style={styles.head}>
        <LormoIcons
          name={isChosen ? 'dot-circle-o' : 'circle-o'}
          size={LormoImages.medium}
          style={{ color: isChosen ? Tones.action : Tones.quiet }}
        />
        <Text style={styles.name}>{packageName(fare, text)}</Text>
        <Text style={Letters.title}>{showMoney(shown(priceOf(fare)))}</Text>
      </View>
      {[...extraLines(fare, text), ...optionLines(list, fare, text)].map((line) => (
        <View key={line} style={styles.line}>
          <LormoIcons name="chevron_right" size={LormoImages.xsmall} style={styles.caret} />
          <Text style={[Letters.text, styles.words]}>{line}</Text>
        </View>
      ))}
    </Touch>
  );
}

const styles = StyleSheet.create({
  packages: { gap: Space.field },
  explain: { justifyContent: 'center', minHeight: 44 },
  link: { ...Letters.text, color: Tones.action, textDecorationLine: 'underline' },
  note: { ...Letters.text, marginTop: Space.field },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.field,
    minHeight: 60,
    paddingVertical: 8,
    paddingHorizontal: Space.field,
    borderWidth: 1,
    borderColor: Tones.border,
    borderRadius: Corners.card,
    backgroundColor: Tones.card,
  },
  words: { flex: 1 },
  quiet: { ...Letters.small, color: Tones.quiet },
  cards: { gap: Space.field },
  card: {
    gap: 6,
    padding: Space.field,
    borderWidth: 2,
    borderColor: Tones.line,
    borderRadius: Corners.card,
    backgroundColor: Tones.card,
  },
  chosen: { borderColor: Tones.action },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { ...Letters.name, flex: 1 },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: 8, paddingLeft: 28 },
  caret: { marginTop: 4, color: Tones.action },
});
