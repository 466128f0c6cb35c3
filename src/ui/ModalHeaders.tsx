import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { type Thunk, useDispatch } from '@/core/state';
import { IconButton } from './IconButton';
import { LormoIcons } from './LormoIcons';
import { useTopInset } from './SlidingModal';
import { Text } from './Text';
import { Title } from './Title';
import { LormoImages, Palette, Typography } from './theme';

/** The style of both headers, padded by the top inset. */
const useBar = () => [styles.bar, { paddingTop: useTopInset() }];

const CloseButton = ({
  onPress,
  style,
}: {
  readonly onPress: () => unknown;
  readonly style?: StyleProp<TextStyle>;
}) => (
  <IconButton preventDoubleTap label={useText()('LabelClose') ?? ''} wrapperStyle={styles.close} onPress={onPress}>
    <LormoIcons name="cancel" size={LormoImages.medium} style={[{ color: Palette.onColor }, style]} />
  </IconButton>
);

interface CloseHeaderProps {
  readonly titleKey?: string;
  readonly onCloseListener?: () => Thunk<unknown>;
  readonly iconStyle?: StyleProp<TextStyle>;
  readonly wrapperStyle?: StyleProp<ViewStyle>;
}
/** Header of a modal screen; goes back on close. */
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
}
/** Title bar of a modal, which the caller closes. */
export const ModalTitleBar = ({ title, onPress }: TitleBarProps) => (
  <View style={useBar()}>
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
    backgroundColor: Palette.brand,
  },
  fill: { flex: 1 },
  title: { ...Typography.title, paddingVertical: 6, color: Palette.onColor },
  close: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
});
