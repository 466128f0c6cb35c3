import type { ReactNode } from 'react';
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
import { useScreenTitle } from './useScreenTitle';

interface Props {
  readonly title?: string;
  /** Text key of the title, if there is no `title`. */
  readonly titleKey?: string;
  readonly shouldReplace?: boolean;
  /** Placeholder values. */
  readonly params?: readonly (string | number)[];
  readonly onBackPress?: () => Thunk<unknown>;
  readonly imageStyle?: StyleProp<TextStyle>;
  readonly wrapperStyle?: StyleProp<ViewStyle>;
  readonly subtitle?: string;
  /** At the right end. */
  readonly children?: ReactNode;
}

export function ScreenHeader({ titleKey = '', shouldReplace, params = [], ...props }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const translatedTitle = text(titleKey) ?? '';
  const filled = shouldReplace
    ? params.reduce<string>((title, value, index) => title.replace(`{${index}}`, () => `${value}`), translatedTitle)
    : translatedTitle;
  const title = props.title || filled;
  useScreenTitle(title);
  const back = props.onBackPress ?? (() => navigate('BACK'));
  return (
    <View style={[styles.header, { paddingTop: useTopInset() }, props.wrapperStyle]}>
      <IconButton
        preventDoubleTap
        label={text('LabelBack') ?? ''}
        wrapperStyle={styles.back}
        onPress={() => dispatch(back())}
      >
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
    backgroundColor: Palette.brand,
  },
  back: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  white: { color: Palette.onColor },
  title: { flex: 1 },
  subtitle: { ...Typography.caption, color: Palette.onColor },
});
