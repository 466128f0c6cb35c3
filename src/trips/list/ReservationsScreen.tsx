import { StyleSheet, View } from 'react-native';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { BaseScreen } from '@/ui/BaseScreen';
import { LiveChatButton } from '@/ui/LiveChatButton';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Colors } from '@/ui/theme';
import { TripList } from './TripList';

/** Flights that are held until they are paid. */
export const ReservationsScreen = () => (
  <BaseScreen>
    <View style={styles.screen}>
      <ScreenHeader titleKey="UserYourReservations" />
      <TripList tab="flight" selection="reservation" isOwnPage />
      <LiveChatButton langCode={useSelector(userLanguage)} />
    </View>
  </BaseScreen>
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.grey_2 } });
