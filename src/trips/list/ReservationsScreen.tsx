import { StyleSheet, View } from 'react-native';
import { BaseScreen } from '@/ui/BaseScreen';
import { HeaderChatButton } from '@/ui/HeaderChatButton';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Palette } from '@/ui/theme';
import { TripList } from './TripList';

/** Held flights that aren't paid yet. */
export const ReservationsScreen = () => (
  <BaseScreen>
    <View style={styles.screen}>
      <ScreenHeader titleKey="UserYourReservations">
        <HeaderChatButton />
      </ScreenHeader>
      <TripList tab="flight" selection="reservation" isOwnPage />
    </View>
  </BaseScreen>
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Palette.background } });
