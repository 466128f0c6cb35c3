import { useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/ui/Text';
import { Letters, Tones } from '@/ui/theme';

interface Props {
  readonly name?: string;
  readonly picture?: string;
  /** It stands in no button, which would say it with its other words. */
  readonly accessible?: boolean;
  /** Its size. */
  readonly style: StyleProp<ViewStyle>;
}
/** A bus company: its name stands there until its picture has come, and for good where none does. */
export function CompanyLogo({ name, picture, accessible, style }: Props) {
  const [shown, setShown] = useState<string>();
  return (
    <View accessible={accessible} role="img" aria-label={name} style={[styles.frame, style]}>
      {(!picture || shown !== picture) && (
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
      )}
      {!!picture && (
        <Image
          source={{ uri: picture }}
          resizeMode="contain"
          style={StyleSheet.absoluteFill}
          onLoad={() => setShown(picture)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { justifyContent: 'center' },
  name: { ...Letters.small, fontWeight: '700', color: Tones.quiet },
});
