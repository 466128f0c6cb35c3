import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import type { Step } from '@/core/state';
import { BaseScreen } from '@/ui/BaseScreen';
import { FootBar } from '@/ui/FootBar';
import { HeaderChat } from '@/ui/HeaderChat';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { Live } from '@/ui/Live';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Letters, Space, Tones } from '@/ui/theme';

interface HeaderProps {
  readonly title?: string;
  readonly subtitle?: string;
}
/** What a step is about. */
export const OfferStepHeader = ({ title, subtitle }: HeaderProps) =>
  title || subtitle ? (
    <Live says={[title, subtitle].filter(Boolean).join('. ')} style={styles.words}>
      {!!title && (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      )}
      {!!subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
    </Live>
  ) : null;

const pages = [1, 2, 3];
/** Which of the three steps one is at. */
export function OfferPageIndicator({ page }: { readonly page: number }) {
  const text = useText();
  return (
    <View
      accessible
      role="progressbar"
      aria-label={text('OffersSteps')}
      aria-valuemin={1}
      aria-valuemax={pages.length}
      aria-valuenow={page}
      aria-valuetext={`${page}/${pages.length}`}
      style={styles.pages}
    >
      {pages.map((number) => (
        <View key={number} style={styles.pages}>
          {number > 1 && <View style={styles.dot} />}
          <View style={[styles.page, number === page && styles.active]}>
            <Text style={[styles.number, number === page && styles.white]}>{number}</Text>
          </View>
        </View>
      ))}
    </View>
  );
}

export const OfferHistoryLink = ({ text, onClick }: { readonly text?: string; readonly onClick: () => unknown }) => (
  <TextButton text={text} textStyle={styles.link} wrapperStyle={styles.center} onPress={onClick} />
);

interface Props extends HeaderProps {
  readonly titleKey: string;
  readonly page?: number;
  readonly children?: ReactNode;
  readonly button?: string;
  readonly onPress?: () => unknown;
  readonly onBackPress?: () => Step<unknown>;
  /** Over the button. */
  readonly hint?: string;
}
/** A page of a refund, a change or a cancellation, with its one way on. */
export const OfferStep = ({ titleKey, page, children, button, onPress, onBackPress, hint, ...header }: Props) => (
  <BaseScreen>
    <View style={styles.screen}>
      <ScreenHeader titleKey={titleKey} onBackPress={onBackPress}>
        <HeaderChat />
      </ScreenHeader>
      <KeyboardScroll contentContainerStyle={styles.content}>
        {page && <OfferPageIndicator page={page} />}
        <OfferStepHeader {...header} />
        {children}
      </KeyboardScroll>
      {onPress && (
        <FootBar text={button} onPress={onPress}>
          {hint !== undefined && (
            <Text aria-live="polite" style={styles.hint}>
              {hint}
            </Text>
          )}
        </FootBar>
      )}
    </View>
  </BaseScreen>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  content: { flexGrow: 1, gap: Space.edge, padding: Space.edge },
  words: { gap: 4 },
  title: { ...Letters.title, textAlign: 'center' },
  subtitle: { ...Letters.text, textAlign: 'center', color: Tones.quiet },
  pages: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  page: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Tones.action,
    borderRadius: 12,
  },
  active: { width: 32, height: 32, borderRadius: 16, backgroundColor: Tones.action },
  number: { ...Letters.small, color: Tones.action },
  white: { fontWeight: '700', color: Tones.onColor },
  dot: { width: 6, height: 6, marginHorizontal: 8, borderRadius: 3, backgroundColor: Tones.border },
  center: { justifyContent: 'center' },
  link: { ...Letters.text, color: Tones.action, textDecorationLine: 'underline', textAlign: 'center' },
  hint: { ...Letters.small, textAlign: 'center', color: Tones.quiet },
});
