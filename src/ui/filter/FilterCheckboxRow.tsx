import { Image, StyleSheet, View } from 'react-native';
import { LormoIcons } from '../LormoIcons';
import { Text } from '../Text';
import { Touch } from '../Touch';
import { forWords, Letters, Space, Tones } from '../theme';

interface Props {
  /** The address of a picture. */
  readonly imageSource?: string;
  readonly label1?: string;
  readonly label2?: string;
  readonly price?: string;
  readonly isSelected: boolean;
  readonly onPress: () => unknown;
}

/** One line of a filter's list; the whole of it can be tapped. */
export const FilterCheckboxRow = ({ imageSource, label1, label2, price, isSelected, onPress }: Props) => (
  <Touch role="checkbox" state={{ checked: isSelected }} onPress={onPress} style={styles.row}>
    {!!imageSource && <Image source={{ uri: imageSource }} resizeMode="contain" style={styles.image} />}
    <View style={styles.words}>
      {!!label1 && <Text style={styles.label1}>{label1}</Text>}
      <Text style={styles.label2}>{label2}</Text>
      {!!price && <Text style={styles.price}>{price}</Text>}
    </View>
    <LormoIcons
      name={isSelected ? 'checkbox' : 'checkbox_empty'}
      size={26}
      style={{ color: isSelected ? Tones.action : Tones.quiet }}
    />
  </Touch>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.field,
    minHeight: 56,
    paddingVertical: 8,
    paddingHorizontal: Space.sheet,
    borderBottomWidth: 1,
    borderBottomColor: Tones.line,
  },
  image: { width: 28, height: 28 },
  // Enlarged, the price goes below its words
  words: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: Space.field },
  label1: { ...Letters.text, color: Tones.quiet },
  label2: { ...Letters.text, flexGrow: 1, flexBasis: forWords(90) },
  price: { ...Letters.text, marginLeft: 'auto', color: Tones.quiet },
});
