import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { URL_SPONSOR_LOGO } from '@/core/settings';
import { openUrl } from '@/core/systemLinks';
import { CenteredModal } from '@/ui/CenteredModal';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, forWords, Letters, LormoImages, Space, Tones } from '@/ui/theme';
import type { FlightOffer } from '../searchResults';
import { Stops } from './Card';

/** An offer that its airline sells on its own site. */
export function SponsoredResultCard({ offer }: { readonly offer: FlightOffer }) {
  const text = useText();
  const [isOpen, setOpen] = useState(false);
  const visit = () => {
    // The address comes with the results: only web pages are opened
    if (/^https?:\/\//i.test(offer.allocateUrl ?? '')) void openUrl(offer.allocateUrl!);
  };
  return (
    <View style={styles.card}>
      <Touch onPress={visit} style={styles.body}>
        <View style={styles.row}>
          <Image source={{ uri: URL_SPONSOR_LOGO }} resizeMode="contain" style={styles.logo} />
          <Text style={styles.name}>Quorvanel</Text>
          <Text style={styles.badge}>{text('FlightQuorvanelSponsorTag')}</Text>
        </View>
        <Stops leg={offer.leg} color={Tones.onColor} />
        <Text style={styles.text}>{text('FlightSponsorRedirectInformation')}</Text>
      </Touch>
      <View style={styles.row}>
        <Touch onPress={() => setOpen(true)} style={styles.advantage}>
          <Text style={[styles.text, styles.link]}>{text('FlightQuorvanelPopupHeader')}</Text>
          <LormoIcons name="question_circle" size={LormoImages.small} style={{ color: Tones.onColor }} />
        </Touch>
        <Touch onPress={visit} style={styles.pill}>
          <Text style={styles.pillText}>{text('FlightSponsorRedirect')}</Text>
          <LormoIcons name="chevron_right" size={12} />
        </Touch>
      </View>
      <CenteredModal
        isVisible={isOpen}
        closeModal={() => setOpen(false)}
        preventBackdrop
        title={text('FlightQuorvanelPopupHeader')}
        description={text('FlightQuorvanelMessageMobile')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: Space.edge,
    marginBottom: Space.field,
    padding: 14,
    borderRadius: Corners.card,
    backgroundColor: Tones.action,
  },
  body: { gap: 8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10, rowGap: 4 },
  logo: { width: 30, height: 30, borderRadius: 15, backgroundColor: Tones.card },
  name: { ...Letters.name, flexGrow: 1, fontWeight: '700', color: Tones.onColor },
  badge: {
    ...Letters.small,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: Corners.field,
    overflow: 'hidden',
    color: Tones.action,
    backgroundColor: Tones.card,
  },
  text: { ...Letters.small, flexShrink: 1, color: Tones.onColor },
  link: { textDecorationLine: 'underline' },
  advantage: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: forWords(120),
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
  },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 14,
    borderRadius: 22,
    backgroundColor: Tones.card,
  },
  pillText: { ...Letters.small, fontWeight: '700', color: Tones.action },
});
