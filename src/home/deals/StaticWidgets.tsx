/*
 * Holds home page blocks whose content is fixed in the app: a membership ad, a trade association
 * notice, the top bar with the search entry, and a strip of service tiles. They fetch nothing
 * themselves; texts come from the dictionary and pictures from bundled assets. The ad and the top
 * bar dispatch their own navigation, while the service strip only reports the key of the tapped
 * tile and leaves the action to its parent. They share one stylesheet, so a change to a common
 * style such as white shows in several blocks.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate, openMenu } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { userIsMember } from '@/core/user';
import { ImageAssets } from '@/ui/ImageAssets';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { SubmitButtonWhite } from '@/ui/TextButton';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';

/** Membership ad; members don't see the sign-up button. */
export function MembershipWidget() {
  const dispatch = useDispatch();
  const text = useText();
  // Read from the store, so the button disappears as soon as the user counts as a member, without
  // the parent passing anything down. The two headings stay for everyone.
  const isMember = useSelector(userIsMember);
  return (
    <View style={styles.membership}>
      <Text style={[Typography.title, styles.white]}>{text('MainPageMembershipTitleHeaderOne')}</Text>
      <Text style={[Typography.body, styles.white]}>{text('MainPageMembershipTitleHeaderTwo')}</Text>
      {!isMember && (
        <SubmitButtonWhite text={text('MainPageSignUpNowButtonText')} onPress={() => dispatch(navigate('Signup'))} />
      )}
    </View>
  );
}

/** Trade associations of the agency. */
export const TrustWidget = () => (
  <View style={styles.trust}>
    <Image source={ImageAssets.tursab_iata} resizeMode="contain" style={styles.unions} />
    <Text style={styles.small}>{useText()('MainPageTursabIataMembership')}</Text>
  </View>
);

/** Logo, menu button and a bar that opens the search form. */
export function HomeSearchBar() {
  const dispatch = useDispatch();
  const text = useText();
  // The search bar only looks like an input. It is one touch area that opens the search form, so
  // no text is typed or kept here. Its text takes the free width and pushes the icon to the right
  // edge.
  return (
    <View style={styles.header}>
      <View style={styles.top}>
        <Image source={ImageAssets.home_lormo_logo} resizeMode="contain" style={styles.logo} />
        <Touchable style={styles.menu} onPress={() => dispatch(openMenu())}>
          <Text style={[Typography.body, styles.white]}>{text('MasterMenuLowercase')}</Text>
          <LormoIcons name="system_menu" size={20} style={styles.white} />
        </Touchable>
      </View>
      <Touchable style={styles.search} onPress={() => dispatch(navigate('SearchForm'))}>
        <Text style={[Typography.body, styles.fill]}>{text('FlightFlightFromWhere')}</Text>
        <LormoIcons name="search" size={20} style={styles.red} />
      </Touchable>
    </View>
  );
}

/**
 * Each entry holds the key reported on a tap, the dictionary key of the title and the picture, and
 * the order here is the order on screen. With "as const" the keys stay literal types, and the
 * parameter type of onSelect is built from them. A new entry therefore widens that type, and the
 * parent has to know what to do with the new key.
 */
const features = [
  ['ZelviFlight', 'FlightZelviFlight', ImageAssets.home_exchange_orange],
  ['FreeTicket', 'MetadataFeaturesFreeTicket', ImageAssets.home_free_ticket_orange],
  ['ConvertCreditCardPoint', 'MetadataFeaturesConvertCreditCardPoint', ImageAssets.home_lormo_points_orange],
  ['OnlineReissueRefund', 'MetadataFeaturesOnlineReissueRefund', ImageAssets.home_online_cancel_orange],
  ['RefundService', 'MetadataFeaturesRefundService', ImageAssets.home_free_cancel_orange],
  ['CreditCardInstallment', 'MetadataFeaturesCreditCardInstallment', ImageAssets.cc_combo],
  ['AirlineNumber', 'MetadataFeaturesAirlineNumber', ImageAssets.home_airlines_orange],
  ['OnlineCheckin', 'MetadataFeaturesOnlineCheckin', ImageAssets.home_online_checkin_orange],
  ['InviteFriends', 'MetadataFeaturesInviteFriends', ImageAssets.home_friend_inv_orange],
] as const;

/** Further services of the agency. */
export function FeaturesWidget({ onSelect }: { readonly onSelect: (key: (typeof features)[number][0]) => unknown }) {
  const text = useText();
  // The entry's key also serves as the React key, so it may appear in the list only once.
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.features}>
      {features.map(([key, title, picture]) => (
        <Touchable key={key} style={styles.feature} onPress={() => onSelect(key)}>
          <Image source={picture} resizeMode="contain" style={styles.picture} />
          <Text style={styles.small}>{text(title)}</Text>
        </Touchable>
      ))}
    </ScrollView>
  );
}

/**
 * The style named white also centres its text, and small does the same, so both suit standalone
 * lines. The search bar uses fill instead, which leaves its text at the start of the row. The
 * minimum heights of menu and search keep them easy to hit while still letting larger text grow.
 */
const styles = StyleSheet.create({
  white: { textAlign: 'center', color: Palette.onColor },
  red: { color: Palette.brand },
  fill: { flex: 1 },
  small: { ...Typography.caption, textAlign: 'center', color: Palette.muted },
  membership: { justifyContent: 'center', gap: Spacing.field, padding: 30, backgroundColor: Palette.brand },
  trust: { alignItems: 'center', gap: 8, paddingVertical: 20, paddingHorizontal: 30 },
  unions: { width: 120, height: 28 },
  header: { gap: Spacing.edge, padding: Spacing.edge, backgroundColor: Palette.brand },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  logo: { width: 100, height: 32 },
  menu: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: Spacing.edge,
    borderRadius: Radius.field,
    backgroundColor: Palette.card,
  },
  features: { gap: 8, paddingTop: 10, paddingBottom: 30, paddingLeft: 15, paddingRight: 30 },
  feature: { width: 96, minHeight: 80, alignItems: 'center', gap: 4 },
  picture: { width: 50, height: 50 },
});
