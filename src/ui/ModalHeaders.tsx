import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { type Step, useDispatch } from '@/core/state';
import { useTopSpace } from './Frame';
import { IconButton } from './IconButton';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { Title } from './Title';
import { Letters, LormoImages, Tones } from './theme';

/** The bars stand at the top of the window, under the phone's status bar. */
const useBar = () => [styles.bar, { paddingTop: useTopSpace() }];

const CloseButton = ({
  onPress,
  style,
}: {
  readonly onPress: () => unknown;
  readonly style?: StyleProp<TextStyle>;
}) => (
  <IconButton isOnce label={useText()('LabelClose') ?? ''} wrapperStyle={styles.close} onPress={onPress}>
    <LormoIcons name="cancel" size={LormoImages.medium} style={[{ color: Tones.onColor }, style]} />
  </IconButton>
);

interface CloseHeaderProps {
  readonly titleKey?: string;
  readonly onCloseListener?: () => Step<unknown>;
  readonly iconStyle?: StyleProp<TextStyle>;
  readonly wrapperStyle?: StyleProp<ViewStyle>;
}
/** The header of a modal screen: closing goes back. */
export function ModalCloseHeader({ titleKey = '', onCloseListener, iconStyle, wrapperStyle }: CloseHeaderProps) {
  const dispatch = useDispatch();
  const text = useText();
  const close = onCloseListener ?? (() => navigate('BACK'));
  return (
    <View style={[useBar(), wrapperStyle]}>
      <View style={styles.fill}>{!!titleKey && <Title>{text(titleKey)}</Title>}</View>
      <CloseButton onPress={() => dispatch(close())} style={iconStyle} />
    </View>
  );
}

interface TitleBarProps {
  readonly title?: string;
  readonly onPress: () => unknown;
  readonly style?: StyleProp<ViewStyle>;
}
/** The title bar of a frame over a screen; its caller closes the frame. */
export const ModalTitleBar = ({ title, onPress, style }: TitleBarProps) => (
  <View style={[useBar(), style]}>
    <View style={styles.fill}>
      {!!title && (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      )}
    </View>
    <CloseButton onPress={onPress} />
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 16,
    backgroundColor: Tones.brand,
  },
  fill: { flex: 1 },
  title: { ...Letters.title, paddingVertical: 6, color: Tones.onColor },
  close: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
});
