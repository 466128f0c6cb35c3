import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useParams } from '@/core/navigation';
import { usePaymentsTakenUp } from '@/payment/usePaymentsTakenUp';
import { BaseScreen } from '@/ui/BaseScreen';
import { Chips } from '@/ui/Chips';
import { HeaderChat } from '@/ui/HeaderChat';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Tabs } from '@/ui/Tabs';
import { Tones } from '@/ui/theme';
import { type Selection, selectionsOf, type Tab } from './selections';
import { TripList } from './TripList';

const tabs: readonly (readonly [tab: Tab, titleKey: string])[] = [
  ['flight', 'FlightFlight'],
  ['bus', 'BusBusHeaderForMobile'],
  ['hotel', 'HotelHotel'],
];
const titles: Record<Selection, string> = {
  upcoming: 'FlightUpcomingTravels',
  past: 'FlightPastTravels',
  refund: 'FlightRefundTravels',
  reissue: 'FlightReissueTravels',
  reservation: 'FlightReservation',
};

/** Everything that was bought: flights, buses and stays, those ahead first. */
export function TravelsScreen() {
  const text = useText();
  const asked = useParams('Travels');
  const [given, setGiven] = useState<typeof asked>();
  const [tab, setTab] = useState<Tab>('flight');
  const [selection, setSelection] = useState<Selection>('upcoming');
  // Also when it was open already
  if (asked !== given) {
    setGiven(asked);
    setTab(asked.tab ?? 'flight');
    setSelection(asked.reservations ? 'reservation' : 'upcoming');
  }
  usePaymentsTakenUp();
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="UserTravels">
          <HeaderChat />
        </ScreenHeader>
        <Tabs
          tabs={tabs.map(([name, titleKey]) => [name, text(titleKey)])}
          current={tab}
          choose={(name) => {
            setTab(name);
            setSelection('upcoming');
          }}
        />
        <Chips
          chips={selectionsOf(tab).map((name) => [name, text(titles[name])])}
          current={selection}
          choose={setSelection}
        />
        <TripList key={`${tab} ${selection}`} tab={tab} selection={selection} />
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Tones.ground } });
