import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ProductKind } from '@/basket/api';
import { useText } from '@/core/dictionary';
import { useParams } from '@/core/navigation';
import { useResumePayments } from '@/payment/useResumePayments';
import { BaseScreen } from '@/ui/BaseScreen';
import { Chips } from '@/ui/Chips';
import { HeaderChatButton } from '@/ui/HeaderChatButton';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Tabs } from '@/ui/Tabs';
import { Palette } from '@/ui/theme';
import { products } from '../products';
import { getSelections, type Selection } from './selections';
import { TripList } from './TripList';

const titles: Record<Selection, string> = {
  upcoming: 'FlightUpcomingTravels',
  past: 'FlightPastTravels',
  refund: 'FlightRefundTravels',
  reissue: 'FlightReissueTravels',
  reservation: 'FlightReservation',
};

/** All bookings, starting with upcoming ones. */
export function TravelsScreen() {
  const text = useText();
  const params = useParams('Travels');
  const [appliedParams, setAppliedParams] = useState<typeof params>();
  const [tab, setTab] = useState<ProductKind>('flight');
  const [selection, setSelection] = useState<Selection>('upcoming');
  // New params reset an open screen
  if (params !== appliedParams) {
    setAppliedParams(params);
    setTab(params.tab ?? 'flight');
    setSelection(params.reservations ? 'reservation' : 'upcoming');
  }
  useResumePayments();
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="UserTravels">
          <HeaderChatButton />
        </ScreenHeader>
        <Tabs
          tabs={products.map(([name, titleKey]) => [name, text(titleKey)])}
          current={tab}
          onSelect={(name) => {
            setTab(name);
            setSelection('upcoming');
          }}
        />
        <Chips
          chips={getSelections(tab).map((name) => [name, text(titles[name])])}
          current={selection}
          onSelect={setSelection}
        />
        <TripList key={`${tab} ${selection}`} tab={tab} selection={selection} />
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Palette.background } });
