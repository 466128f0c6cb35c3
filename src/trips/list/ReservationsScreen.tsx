import { StyleSheet, View } from 'react-native';
import { BaseScreen } from '@/ui/BaseScreen';
import { HeaderChat } from '@/ui/HeaderChat';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Tones } from '@/ui/theme';
import { TripList } from './TripList';

/** Flights that are held until they are paid. */
export const ReservationsScreen = () => (
  <BaseScreen>
    <View style={styles.screen}>
      <ScreenHeader titleKey="UserYourReservations">
        <HeaderChat />
      </ScreenHeader>
      <TripList tab="flight" selection="reservation" isOwnPage />
    </View>
  </BaseScreen>
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Tones.ground } });
