import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { URL_SPONSOR_LOGO } from '@/core/settings';
import { openUrl } from '@/core/systemLinks';
import { CenteredModal } from '@/ui/CenteredModal';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { LormoImages, Palette, Radius, Spacing, scaleWithFont, Typography } from '@/ui/theme';
import type { FlightOffer } from '../searchResults';
import { Stops } from './FlightResultCard';

/** A sponsored offer, sold on the airline's site. */
export function SponsoredResultCard({ offer }: { readonly offer: FlightOffer }) {
  const text = useText();
  const [isOpen, setOpen] = useState(false);
  const openSponsorSite = () => {
    // The URL comes from the server: only allow web pages
    if (/^https?:\/\//i.test(offer.allocateUrl ?? '')) void openUrl(offer.allocateUrl!);
  };
  return (
    <View style={styles.card}>
      <Touchable onPress={openSponsorSite} style={styles.body}>
        <View style={styles.row}>
          <Image source={{ uri: URL_SPONSOR_LOGO }} resizeMode="contain" style={styles.logo} />
          <Text style={styles.name}>Quorvanel</Text>
          <Text style={styles.badge}>{text('FlightQuorvanelSponsorTag')}</Text>
        </View>
        <Stops leg={offer.leg} color={Palette.onColor} />
        <Text style={styles.text}>{text('FlightSponsorRedirectInformation')}</Text>
      </Touchable>
      <View style={styles.row}>
        <Touchable onPress={() => setOpen(true)} style={styles.advantage}>
          <Text style={[styles.text, styles.link]}>{text('FlightQuorvanelPopupHeader')}</Text>
          <LormoIcons name="question_circle" size={LormoImages.small} style={{ color: Palette.onColor }} />
        </Touchable>
        <Touchable onPress={openSponsorSite} style={styles.pill}>
          <Text style={styles.pillText}>{text('FlightSponsorRedirect')}</Text>
          <LormoIcons name="chevron_right" size={12} />
        </Touchable>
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
    marginHorizontal: Spacing.edge,
    marginBottom: Spacing.field,
    padding: 14,
    borderRadius: Radius.card,
    backgroundColor: Palette.action,
  },
  body: { gap: 8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10, rowGap: 4 },
  logo: { width: 30, height: 30, borderRadius: 15, backgroundColor: Palette.card },
  name: { ...Typography.headline, flexGrow: 1, fontWeight: '700', color: Palette.onColor },
  badge: {
    ...Typography.caption,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: Radius.field,
    overflow: 'hidden',
    color: Palette.action,
    backgroundColor: Palette.card,
  },
  text: { ...Typography.caption, flexShrink: 1, color: Palette.onColor },
  link: { textDecorationLine: 'underline' },
  advantage: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: scaleWithFont(120),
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
    backgroundColor: Palette.card,
  },
  pillText: { ...Typography.caption, fontWeight: '700', color: Palette.action },
});
