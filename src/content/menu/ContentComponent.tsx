import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useText } from '@/core/dictionary';
import { DrawerCurrencyItem, DrawerLanguageItem } from '@/refdata/choosers/DrawerItems';
import { useIsMenuOpen } from '@/ui/menuStatus';
import { Palette } from '@/ui/theme';
import { DrawerHeader } from './DrawerHeader';
import { AccountMenuGroup, PointsMenuGroup } from './groups';
import { MenuFrame } from './MenuFrame';
import * as rows from './rows';

/** The side menu. */
export function ContentComponent() {
  const { top, bottom } = useSafeAreaInsets();
  const list = useRef<ScrollView>(null);
  const isOpen = useIsMenuOpen();
  // Always opens at the top
  useEffect(() => {
    if (isOpen) list.current?.scrollTo({ y: 0, animated: false });
  }, [isOpen]);
  return (
    <MenuFrame>
      <ScrollView ref={list} contentContainerStyle={{ paddingTop: Math.max(24, top), paddingBottom: bottom + 24 }}>
        <DrawerHeader />
        <View style={styles.band}>
          <DrawerCurrencyItem />
          <DrawerLanguageItem />
        </View>
        <View role="menu" tabIndex={-1} aria-label={useText()('MetadataNavigatorMenuMobile')} style={styles.rows}>
          <AccountMenuGroup />
          <rows.TravelsMenuItem />
          <rows.ReservationsMenuItem />
          <rows.ExternalCampaignMenuItems />
          <PointsMenuGroup />
          <rows.Separator />
          <rows.ReservationControlMenuItem />
          <rows.CampaignCodeMenuItem />
          <rows.VisaMenuItem />
          <rows.Separator />
          <rows.CampaignsMenuItem />
          <rows.FAQMenuItem />
          <rows.AboutMembershipMenuItem />
          <rows.AboutUsMenuItem />
          <rows.LormoStoryMenuItem />
          <rows.RateUsMenuItem />
          <rows.BlogMenuItem />
          <rows.ContactMenuItem />
          <rows.NoticesMenuItem />
          <rows.LogOutMenuItem />
        </View>
      </ScrollView>
    </MenuFrame>
  );
}

const styles = StyleSheet.create({
  // Wraps at large font sizes
  band: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    marginBottom: 10,
    paddingRight: 18,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: Palette.divider,
    backgroundColor: Palette.background,
  },
  rows: { paddingRight: rows.rowInset, outlineStyle: 'solid', outlineWidth: 0 },
});
