import { StyleSheet, View } from 'react-native';
import { interpolate, useText } from '@/core/dictionary';
import { Text } from '@/ui/Text';
import { Palette, Spacing, Typography } from '@/ui/theme';
import type { HotelRule } from './allocation';

export function HotelRules({ rule }: { readonly rule: HotelRule }) {
  const text = useText();
  const { CheckinTime, CheckoutTime, IsPetAllowed, IsSmokingAllowed, MaxBabyAge, MaxFreeAge, FreeChildCount } = rule;
  const babies = interpolate(text('HotelMaxBabyAgeText'), MaxBabyAge);
  const children =
    MaxFreeAge && FreeChildCount ? interpolate(text('HotelMaxChildAgeText'), MaxFreeAge, FreeChildCount) : '';
  const rows = [
    ['HotelCheckinTime', CheckinTime && interpolate(text('HotelCheckinRule'), CheckinTime)],
    ['HotelCheckoutTime', CheckoutTime && interpolate(text('HotelCheckoutRule'), CheckoutTime)],
    ['HotelPet', IsPetAllowed !== undefined && text(IsPetAllowed ? 'HotelPetAllowed' : 'HotelPetNotAllowed')],
    [
      'HotelSmoking',
      IsSmokingAllowed !== undefined && text(IsSmokingAllowed ? 'HotelSmokingAllowed' : 'HotelSmokingNotAllowed'),
    ],
    // An age of 0 means that there is no rule
    ['HotelChildren', MaxBabyAge ? [babies, children].filter(Boolean).join(' ') : ''],
  ] as const;
  return (
    <View style={styles.rows}>
      {rows.map(
        ([key, value]) =>
          !!value && (
            <View key={key} accessible>
              <Text style={styles.small}>{text(key)}</Text>
              <Text style={Typography.body}>{value}</Text>
            </View>
          ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: Spacing.field },
  small: { ...Typography.caption, color: Palette.muted },
});
