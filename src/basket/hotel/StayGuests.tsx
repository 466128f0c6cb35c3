import { StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { Letters } from '@/ui/theme';
import { guestText, type HotelGuest } from './stay';

/** Who stays, and who hears of it. */
export function StayGuests({ guests }: { readonly guests: readonly HotelGuest[] | null | undefined }) {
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
        {guests?.map((guest, index) => (
          <Text key={index} style={Letters.name}>
            {guestText(guest)}
          </Text>
        ))}
      </SummarySection>
      <SummarySection title={text('FlightContactInformation')} icon="menu_contact">
        {row('FlightContactEmail', contact?.Email)}
        {row('ShoppingPhone', contact?.MobilePhoneNumber)}
      </SummarySection>
    </>
  );
}

const styles = StyleSheet.create({ bold: { fontWeight: '700' } });
