import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { type Step, useDispatch } from '@/core/state';
import { windowHeight } from '@/platform/window';
import { IconButton } from './IconButton';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { Colors, IS_IPHONE_X, Letters, LormoImages } from './theme';

/** The bars stand at the top of the window, under the phone's status bar. */
const useStatusBar = () => Math.max(IS_IPHONE_X ? 30 : 24, useSafeAreaInsets().top);
const useBar = () => [styles.bar, { paddingTop: useStatusBar() }];
const row = 48;
/** What a page keeps free at its top when a bar lies over it. */
export const useBarHeight = () => useStatusBar() + row;

const CloseButton = ({
  onPress,
  style,
}: {
  readonly onPress: () => unknown;
  readonly style?: StyleProp<TextStyle>;
}) => (
  <IconButton label={useText()('LabelClose') ?? ''} wrapperStyle={styles.close} onPress={onPress}>
    <LormoIcons name="cancel" size={LormoImages.medium} style={[{ color: Colors.white }, style]} />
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
    <View style={[useBar(), styles.tall, wrapperStyle]}>
      <Text role="heading" style={styles.title}>
        {text(titleKey)}
      </Text>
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
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    <CloseButton onPress={onPress} />
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 16,
    backgroundColor: Colors.lormo_red,
  },
  tall: { minHeight: windowHeight * 0.1 },
  title: { ...Letters.title, flexShrink: 1, paddingVertical: 6, color: Colors.white },
  close: { width: row, height: row, alignItems: 'center', justifyContent: 'center' },
});
