import { StyleSheet, View } from 'react-native';
import { fill, useText } from '@/core/dictionary';
import { Text } from '@/ui/Text';
import { Letters, Space, Tones } from '@/ui/theme';
import type { HotelRule } from './allocation';

/** What the house asks of its guests. */
export function Rules({ rule }: { readonly rule: HotelRule }) {
  const text = useText();
  const { CheckinTime, CheckoutTime, IsPetAllowed, IsSmokingAllowed, MaxBabyAge, MaxFreeAge, FreeChildCount } = rule;
  const babies = fill(text('HotelMaxBabyAgeText'), MaxBabyAge);
  const children = FreeChildCount ? fill(text('HotelMaxChildAgeText'), MaxFreeAge, FreeChildCount) : '';
  const rows = [
    ['HotelCheckinTime', CheckinTime && fill(text('HotelCheckinRule'), CheckinTime)],
    ['HotelCheckoutTime', CheckoutTime && fill(text('HotelCheckoutRule'), CheckoutTime)],
    ['HotelPet', text(IsPetAllowed ? 'HotelPetAllowed' : 'HotelPetNotAllowed')],
    ['HotelSmoking', text(IsSmokingAllowed ? 'HotelSmokingAllowed' : 'HotelSmokingNotAllowed')],
    // An age of 0 says that there is no rule
    ['HotelChildren', babies.includes('0') ? '' : [babies, children].filter(Boolean).join(' ')],
  ] as const;
  return (
    <View style={styles.rows}>
      {rows.map(
        ([key, value]) =>
          !!value && (
            <View key={key} accessible>
              <Text style={styles.small}>{text(key)}</Text>
              <Text style={Letters.text}>{value}</Text>
            </View>
          ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: Space.field },
  small: { ...Letters.small, color: Tones.quiet },
});
