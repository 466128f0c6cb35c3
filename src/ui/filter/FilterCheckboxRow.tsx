import { Image, StyleSheet, View } from 'react-native';
import { LormoIcons } from '../LormoIcons';
import { Text } from '../Text';
import { Touchable } from '../Touchable';
import { Palette, Spacing, scaleWithFont, Typography } from '../theme';

interface Props {
  /** An image URL. */
  readonly imageSource?: string;
  readonly label1?: string;
  readonly label2?: string;
  readonly price?: string;
  readonly isSelected: boolean;
  readonly onPress: () => unknown;
}

/** A filter option; the whole row is tappable. */
export const FilterCheckboxRow = ({ imageSource, label1, label2, price, isSelected, onPress }: Props) => (
  <Touchable role="checkbox" state={{ checked: isSelected }} onPress={onPress} style={styles.row}>
    {!!imageSource && <Image source={{ uri: imageSource }} resizeMode="contain" style={styles.image} />}
    <View style={styles.words}>
      {!!label1 && <Text style={styles.label1}>{label1}</Text>}
      <Text style={styles.label2}>{label2}</Text>
      {!!price && <Text style={styles.price}>{price}</Text>}
    </View>
    <LormoIcons
      name={isSelected ? 'checkbox' : 'checkbox_empty'}
      size={26}
      style={{ color: isSelected ? Palette.action : Palette.muted }}
    />
  </Touchable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.field,
    minHeight: 56,
    paddingVertical: 8,
    paddingHorizontal: Spacing.sheet,
    borderBottomWidth: 1,
    borderBottomColor: Palette.divider,
  },
  image: { width: 28, height: 28 },
  // With large fonts, the price wraps
  words: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: Spacing.field },
  label1: { ...Typography.body, color: Palette.muted },
  label2: { ...Typography.body, flexGrow: 1, flexBasis: scaleWithFont(90) },
  price: { ...Typography.body, marginLeft: 'auto', color: Palette.muted },
});
