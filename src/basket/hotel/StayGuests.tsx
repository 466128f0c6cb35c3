import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { roomTitle } from '@/criteria/hotelRooms';
import { phoneText } from '@/refdata/phoneNumber';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { Letters } from '@/ui/theme';
import { guestsByRoom, guestText, type HotelGuest, type StayRoom } from './stay';

interface Props {
  readonly guests: readonly HotelGuest[] | null | undefined;
  readonly rooms?: readonly StayRoom[];
}
/** Who stays, and who hears of it. */
export function StayGuests({ guests, rooms }: Props) {
  const text = useText();
  const contact = guests?.find(({ IfContact }) => IfContact === true || IfContact === 1);
  const row = (key: string, value?: string | null) => (
    <Text style={Letters.text}>
      <Text style={styles.bold}>{text(key)}:</Text> {value}
    </Text>
  );
  return (
    <>
      <SummarySection title={text('HotelGuestInfoTitle')} icon="people">
        {guestsByRoom(guests ?? [], rooms).map((room, at, all) => (
          <View key={at}>
            {all.length > 1 && <Text style={Letters.small}>{roomTitle(at + 1, text)}</Text>}
            {room.map((guest, index) => (
              <Text key={index} style={Letters.name}>
                {guestText(guest)}
              </Text>
            ))}
          </View>
        ))}
      </SummarySection>
      <SummarySection title={text('FlightContactInformation')} icon="menu_contact">
        {row('FlightContactEmail', contact?.Email)}
        {row('ShoppingPhone', phoneText(contact?.MobilePhoneNumber ?? ''))}
      </SummarySection>
    </>
  );
}

const styles = StyleSheet.create({ bold: { fontWeight: '700' } });
