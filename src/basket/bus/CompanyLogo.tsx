import { useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/ui/Text';
import { Palette, Typography } from '@/ui/theme';

interface Props {
  readonly name?: string;
  readonly picture?: string;
  /** Set outside of buttons, which already announce the name. */
  readonly accessible?: boolean;
  readonly style: StyleProp<ViewStyle>;
}
/** A bus company's logo, or its name until the logo has loaded. */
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
  name: { ...Typography.caption, fontWeight: '700', color: Palette.muted },
});
