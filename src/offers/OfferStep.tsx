/*
 * Lays out one page of an offer flow: a header with a chat button, scrolling content, and a footer
 * when there is something to press. The content runs from the step indicator through the heading
 * to the caller's children. OfferStep keeps no state and passes the remaining props on to
 * OfferStepHeader, which is also exported for use by itself, like OfferHistoryLink.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import type { Thunk } from '@/core/state';
import { BaseScreen } from '@/ui/BaseScreen';
import { FooterBar } from '@/ui/FooterBar';
import { HeaderChatButton } from '@/ui/HeaderChatButton';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { LiveRegion } from '@/ui/LiveRegion';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { maxLabelScale, Palette, Spacing, Typography } from '@/ui/theme';

interface HeaderProps {
  readonly title?: string;
  readonly subtitle?: string;
}
/**
 * `filter(Boolean)` drops a missing part, so a title without a subtitle is announced without a
 * trailing full stop. With neither, null avoids an empty box that would add a second gap to the
 * page.
 */
export const OfferStepHeader = ({ title, subtitle }: HeaderProps) =>
  title || subtitle ? (
    <LiveRegion announcement={[title, subtitle].filter(Boolean).join('. ')} style={styles.words}>
      {!!title && (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      )}
      {!!subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
    </LiveRegion>
  ) : null;

/**
 * Supplies the circles, the maximum and the spoken total, so the number of steps is changed here
 * alone. The entries must count up from 1, because they are compared with `page`.
 */
const pages = [1, 2, 3];
/**
 * Page 2 gives circle 1, dot, filled circle 2, dot, circle 3, and is read out as 2/3. `accessible`
 * makes the group one element, so a screen reader meets a single progress value instead of three
 * loose numbers.
 */
function OfferPageIndicator({ page }: { readonly page: number }) {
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
            <Text maxFontSizeMultiplier={maxLabelScale} style={[styles.number, number === page && styles.white]}>
              {number}
            </Text>
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * Expects a finished text, since it does no lookup of its own.
 */
export const OfferHistoryLink = ({ text, onClick }: { readonly text?: string; readonly onClick: () => unknown }) => (
  <TextButton text={text} textStyle={styles.link} wrapperStyle={styles.center} onPress={onClick} />
);

interface Props extends HeaderProps {
  readonly titleKey: string;
  /**
   * Counts from 1 to 3. Left out, no indicator is drawn, as on the history page.
   */
  readonly page?: number;
  readonly children?: ReactNode;
  /**
   * A finished text, unlike `titleKey`. It has no effect without `onPress`.
   */
  readonly button?: string;
  /**
   * Decides whether there is a footer at all: without it, neither button nor hint appears. Inside
   * the footer only an undefined hint is left out; an empty one keeps its Text.
   */
  readonly onPress?: () => unknown;
  readonly onBackPress?: () => Thunk<unknown>;
  /** Above the button. */
  readonly hint?: string;
}
/** Page layout for refunds, changes and cancellations. */
export const OfferStep = ({ titleKey, page, children, button, onPress, onBackPress, hint, ...header }: Props) => (
  <BaseScreen>
    <View style={styles.screen}>
      <ScreenHeader titleKey={titleKey} onBackPress={onBackPress}>
        <HeaderChatButton />
      </ScreenHeader>
      <KeyboardScroll contentContainerStyle={styles.content}>
        {page && <OfferPageIndicator page={page} />}
        <OfferStepHeader {...header} />
        {children}
      </KeyboardScroll>
      {onPress && (
        <FooterBar text={button} onPress={onPress}>
          {hint !== undefined && (
            <Text aria-live="polite" style={styles.hint}>
              {hint}
            </Text>
          )}
        </FooterBar>
      )}
    </View>
  </BaseScreen>
);

/**
 * `pages` lays out both the whole indicator and each pair of dot and circle within it. The radius
 * is half the size, 12 of 24 and 16 of 32 for the active step, so both stay round. These sizes are
 * fixed, which is why the numbers inside are capped in how far they grow with the font.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.background },
  content: { flexGrow: 1, gap: Spacing.edge, padding: Spacing.edge },
  words: { gap: 4 },
  title: { ...Typography.title, textAlign: 'center' },
  subtitle: { ...Typography.body, textAlign: 'center', color: Palette.muted },
  pages: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  page: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Palette.action,
    borderRadius: 12,
  },
  active: { width: 32, height: 32, borderRadius: 16, backgroundColor: Palette.action },
  number: { ...Typography.caption, color: Palette.action },
  white: { fontWeight: '700', color: Palette.onColor },
  dot: { width: 6, height: 6, marginHorizontal: 8, borderRadius: 3, backgroundColor: Palette.border },
  center: { justifyContent: 'center' },
  link: { ...Typography.body, color: Palette.action, textDecorationLine: 'underline', textAlign: 'center' },
  hint: { ...Typography.caption, textAlign: 'center', color: Palette.muted },
});
