import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useParams } from '@/core/navigation';
import { usePaymentsTakenUp } from '@/payment/usePaymentsTakenUp';
import { BaseScreen } from '@/ui/BaseScreen';
import { HeaderChat } from '@/ui/HeaderChat';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Tabs } from '@/ui/Tabs';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Letters, Space, Tones } from '@/ui/theme';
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
  const { reservations, tab: given = 'flight' } = useParams('Travels');
  const [chosen, setTab] = useState<Tab>();
  const tab = chosen ?? given;
  const [selection, setSelection] = useState<Selection>(reservations ? 'reservation' : 'upcoming');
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
        <View>
          <ScrollView
            horizontal
            role="radiogroup"
            showsHorizontalScrollIndicator={false}
            contentContainerStyle={styles.selections}
          >
            {selectionsOf(tab).map((name) => (
              <Touch
                key={name}
                role="radio"
                state={{ checked: name === selection }}
                style={[styles.selection, name === selection && styles.selected]}
                onPress={() => setSelection(name)}
              >
                <Text style={[Letters.text, name === selection && styles.white]}>{text(titles[name])}</Text>
              </Touch>
            ))}
          </ScrollView>
        </View>
        <TripList key={`${tab} ${selection}`} tab={tab} selection={selection} />
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  selections: { gap: 8, paddingHorizontal: Space.edge, paddingTop: Space.field },
  selection: {
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: Space.edge,
    borderWidth: 1,
    borderColor: Tones.border,
    borderRadius: 20,
    backgroundColor: Tones.card,
  },
  selected: { borderColor: Tones.action, backgroundColor: Tones.action },
  white: { color: Tones.onColor },
});
