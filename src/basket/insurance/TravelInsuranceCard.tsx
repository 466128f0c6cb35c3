import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { counted, fill, useText } from '@/core/dictionary';
import { showMoney } from '@/refdata/money';
import { FullFrame } from '@/ui/Frame';
import { ModalTitleBar } from '@/ui/ModalHeaders';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { forWords, Letters, Space, Tones } from '@/ui/theme';
import { Bullets, InsuranceCard, insuranceStyles } from './InsuranceCard';
import type { TravelInsuranceModel } from './travelOffer';

interface Props {
  readonly offer: TravelInsuranceModel;
  readonly isSelected: boolean;
  readonly toggle: () => unknown;
  /** Whom it would cover, until the insurer names them. */
  readonly insurable: readonly string[];
}
/** The travel insurance on offer: what it covers, whom, and for how much. */
export function TravelInsuranceCard({ offer, isSelected, toggle, insurable }: Props) {
  const text = useText();
  const [isOpen, setOpen] = useState(false);
  const count = Number.parseInt(text('ShoppingD-BulletListCount') ?? '', 10) || 0;
  const names = offer.insured.length ? offer.insured : insurable;
  const [first, , third] = offer.declarations;
  const { title, parts } = offer.cover;
  return (
    <InsuranceCard title={text('ShoppingTravelInsurance')} isSelected={isSelected} toggle={toggle}>
      <Bullets texts={Array.from({ length: count }, (_, at) => text(`ShoppingD-BulletList-${at + 1}`) ?? '')} />
      {names.length > 0 && (
        <View>
          <Text style={[Letters.text, styles.bold]}>{text('ShoppingPassengersToBeInsured')}</Text>
          {names.map((name, index) => (
            <Text key={index} style={Letters.text}>
              {name}
            </Text>
          ))}
        </View>
      )}
      <View style={insuranceStyles.foot}>
        <TextButton
          text={text('MasterShowAdvantages')}
          textStyle={insuranceStyles.link}
          onPress={() => setOpen(true)}
        />
        <View style={insuranceStyles.price}>
          <Text style={insuranceStyles.quiet}>
            {fill(text('TicketAssurancePriceInfoText'), counted(text, offer.insuredCount, 'FlightPassenger'))}:
          </Text>
          <Text style={Letters.title}>{showMoney(offer.price)}</Text>
        </View>
      </View>
      {(!!third || !!first) && (
        <View style={styles.declarations}>
          <Text style={[insuranceStyles.quiet, styles.half]}>{third}</Text>
          <Text style={[insuranceStyles.quiet, styles.half]}>{first}</Text>
        </View>
      )}
      {isOpen && (
        <FullFrame label={title} closeModal={() => setOpen(false)}>
          <View style={styles.page}>
            <ModalTitleBar title={title} onPress={() => setOpen(false)} />
            <ScrollView contentContainerStyle={styles.cover}>
              {parts.map((part, index) => (
                <View key={index} style={styles.part}>
                  <Text role="heading" aria-level={3} style={Letters.name}>
                    {part.title}
                  </Text>
                  {part.lines.map((line, at) => (
                    <Text key={at} style={Letters.text}>
                      {line}
                    </Text>
                  ))}
                </View>
              ))}
            </ScrollView>
          </View>
        </FullFrame>
      )}
    </InsuranceCard>
  );
}

const styles = StyleSheet.create({
  bold: { fontWeight: '700' },
  declarations: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: Space.field,
    paddingTop: Space.field,
    borderTopWidth: 1,
    borderColor: Tones.line,
  },
  half: { flexGrow: 1, flexBasis: forWords(130) },
  page: { flex: 1, backgroundColor: Tones.card },
  cover: { gap: Space.group, padding: Space.edge },
  part: { gap: 4 },
});
