/*
 * Presents the travel insurance on offer, with its advantages, the people it would cover, its
 * price and the declarations that belong to it. Names and count come from the insurer's offer once
 * it has them, and until then from what the caller knows. What the insurance covers opens in a
 * full-screen page, whose open state is the only state kept here; the selection belongs to the
 * caller.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { interpolate, useText } from '@/core/dictionary';
import { formatMoney } from '@/refdata/money';
import { ModalTitleBar } from '@/ui/ModalHeaders';
import { FullScreenModal } from '@/ui/SlidingModal';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Palette, Spacing, scaleWithFont, Typography } from '@/ui/theme';
import { BulletList, InsuranceCard, insuranceStyles } from './InsuranceCard';
import type { TravelInsuranceModel } from './travelOffer';

interface Props {
  readonly offer: TravelInsuranceModel;
  readonly isSelected: boolean;
  readonly toggle: () => unknown;
  /** Names to show until the insurer returns them. */
  readonly insurable: readonly string[];
}
/**
 * Reads the offer without changing it. Unlike the refund card it requires a toggle, so it always
 * has a checkbox.
 */
export function TravelInsuranceCard({ offer, isSelected, toggle, insurable }: Props) {
  const text = useText();
  // The page is mounted only while this is true, so it starts at the top each time it is opened.
  const [isOpen, setOpen] = useState(false);
  // The dictionary also tells how many bullets there are: "3" leads to the keys ending in 1, 2 and
  // 3. A missing or unreadable number becomes 0 and gives an empty list, where NaN would get no
  // such explicit fallback.
  const count = Number.parseInt(text('ShoppingD-BulletListCount') ?? '', 10) || 0;
  // An empty list from the insurer means that it hasn't named anyone yet. The count beside the
  // price falls back in the same way: with an insuredCount of 0 and two names it is 2.
  const names = offer.insured.length ? offer.insured : insurable;
  // Declarations are told apart by position alone. The second isn't shown, and the third comes
  // before the first; if both of these are missing, the whole block with its dividing line is left
  // out.
  const [first, , third] = offer.declarations;
  // The title serves both as the label of the full-screen page and as the text of its title bar.
  const { title, parts } = offer.cover;
  return (
    <InsuranceCard title={text('ShoppingTravelInsurance')} isSelected={isSelected} toggle={toggle}>
      <BulletList texts={Array.from({ length: count }, (_, at) => text(`ShoppingD-BulletList-${at + 1}`) ?? '')} />
      {names.length > 0 && (
        <View>
          <Text style={[Typography.body, styles.bold]}>{text('ShoppingPassengersToBeInsured')}</Text>
          {names.map((name, index) => (
            <Text key={index} style={Typography.body}>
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
            {interpolate(text('TicketAssurancePriceInfoText'), offer.insuredCount || names.length)}:
          </Text>
          <Text style={Typography.title}>{formatMoney(offer.price)}</Text>
        </View>
      </View>
      {(!!third || !!first) && (
        <View style={styles.declarations}>
          <Text style={[insuranceStyles.quiet, styles.half]}>{third}</Text>
          <Text style={[insuranceStyles.quiet, styles.half]}>{first}</Text>
        </View>
      )}
      {isOpen && (
        <FullScreenModal label={title} closeModal={() => setOpen(false)}>
          <View style={styles.page}>
            <ModalTitleBar title={title} onPress={() => setOpen(false)} />
            <ScrollView contentContainerStyle={styles.cover}>
              {parts.map((part, index) => (
                <View key={index} style={styles.part}>
                  <Text role="heading" aria-level={3} style={Typography.headline}>
                    {part.title}
                  </Text>
                  {part.lines.map((line, at) => (
                    <Text key={at} style={Typography.body}>
                      {line}
                    </Text>
                  ))}
                </View>
              ))}
            </ScrollView>
          </View>
        </FullScreenModal>
      )}
    </InsuranceCard>
  );
}

/**
 * The two declarations stand side by side while both fit. Their basis grows with the font size, so
 * with large fonts the second wraps below, and neither gets wider than the card.
 */
const styles = StyleSheet.create({
  bold: { fontWeight: '700' },
  declarations: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: Spacing.field,
    paddingTop: Spacing.field,
    borderTopWidth: 1,
    borderColor: Palette.divider,
  },
  half: { flexGrow: 1, flexBasis: scaleWithFont(130), maxWidth: '100%' },
  page: { flex: 1, backgroundColor: Palette.card },
  cover: { gap: Spacing.group, padding: Spacing.edge },
  part: { gap: 4 },
});
