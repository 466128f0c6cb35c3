import type { ReactNode } from 'react';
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
import { useScreenTitle } from './useScreenTitle';

interface Props {
  readonly title?: string;
  /** The text key of the title, when none is given ready. */
  readonly titleKey?: string;
  readonly shouldReplace?: boolean;
  /** For the title's slots. */
  readonly params?: readonly (string | number)[];
  readonly onBackPress?: () => Step<unknown>;
  readonly imageStyle?: StyleProp<TextStyle>;
  readonly wrapperStyle?: StyleProp<ViewStyle>;
  readonly subtitle?: string;
  /** At the right end. */
  readonly children?: ReactNode;
}

/** The red header of a full screen. */
export function ScreenHeader({ titleKey = '', shouldReplace, params = [], ...props }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const given = text(titleKey) ?? '';
  const filled = shouldReplace
    ? params.reduce<string>((title, value, index) => title.replace(`{${index}}`, () => `${value}`), given)
    : given;
  const title = props.title || filled;
  useScreenTitle(title);
  const back = props.onBackPress ?? (() => navigate('BACK'));
  return (
    <View style={[styles.header, { paddingTop: useTopSpace() }, props.wrapperStyle]}>
      <IconButton isOnce label={text('LabelBack') ?? ''} wrapperStyle={styles.back} onPress={() => dispatch(back())}>
        <LormoIcons name="arrow-back" size={LormoImages.xlarge} style={props.imageStyle ?? styles.white} />
      </IconButton>
      <View style={styles.title}>
        {!!title && <Title>{title}</Title>}
        {!!props.subtitle && <Text style={styles.subtitle}>{props.subtitle}</Text>}
      </View>
      {props.children}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingBottom: 5,
    paddingHorizontal: 8,
    backgroundColor: Tones.brand,
  },
  back: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  white: { color: Tones.onColor },
  title: { flex: 1 },
  subtitle: { ...Letters.small, color: Tones.onColor },
});
