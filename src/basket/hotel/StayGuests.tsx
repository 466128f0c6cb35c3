import { StyleSheet, View } from 'react-native';
import { formatNumbered, useText } from '@/core/dictionary';
import { formatPhoneNumber } from '@/refdata/phoneNumber';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { Typography } from '@/ui/theme';
import { formatGuest, groupGuestsByRoom, type HotelGuest, type Stay } from './stay';

interface Props {
  readonly guests: readonly HotelGuest[];
  readonly rooms?: Stay['rooms'];
}
export function StayGuests({ guests, rooms }: Props) {
  const text = useText();
  const contact = guests.find(({ IfContact }) => IfContact);
  const row = (key: string, value?: string) => (
    <Text style={Typography.body}>
      <Text style={styles.bold}>{text(key)}:</Text> {value}
    </Text>
  );
  // A paid booking may be incomplete
  if (!guests.length) return null;
  return (
    <>
      <SummarySection title={text('HotelGuestInfoTitle')} icon="people">
        {groupGuestsByRoom(guests, rooms).map((room, at, all) => (
          <View key={at}>
            {all.length > 1 && <Text style={Typography.caption}>{formatNumbered(text, at + 1, 'HotelRoom')}</Text>}
            {room.map((guest, index) => (
              <Text key={index} style={Typography.headline}>
                {formatGuest(guest)}
              </Text>
            ))}
          </View>
        ))}
      </SummarySection>
      <SummarySection title={text('FlightContactInformation')} icon="menu_contact">
        {row('FlightContactEmail', contact?.Email)}
        {row('ShoppingPhone', formatPhoneNumber(contact?.MobilePhoneNumber ?? ''))}
      </SummarySection>
    </>
  );
}

const styles = StyleSheet.create({ bold: { fontWeight: '700' } });
