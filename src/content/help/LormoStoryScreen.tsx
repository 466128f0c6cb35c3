import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, Image, type ScrollView, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch } from '@/core/state';
import { device } from '@/platform/device';
import { useFrameWidth } from '@/platform/window';
import { BaseScreen } from '@/ui/BaseScreen';
import { IconButton } from '@/ui/IconButton';
import { ImageAssets } from '@/ui/ImageAssets';
import { LormoIcons } from '@/ui/LormoIcons';
import { canUseNativeDriver, getAnimationDuration } from '@/ui/motion';
import { useTopInset } from '@/ui/SlidingModal';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { LormoImages, Palette, Spacing } from '@/ui/theme';
import { useScreenTitle } from '@/ui/useScreenTitle';
import { useTitleFocus } from '@/ui/useTitleFocus';

const { story1, story2, story3, story4, story5, story6, story7, story8 } = ImageAssets;
const items = [story1, story2, story3, story4, story5, story6, story7, story8];

/** Pictures of the app's features. A button shows the next one; on iOS, so does swiping. */
export function LormoStoryScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const [index, setIndex] = useState(0);
  const [scrolled] = useState(() => new Animated.Value(0));
  const pages = useRef<ScrollView>(null);
  const top = useTopInset();
  const width = useFrameWidth();
  const title = text('MetadataLormoFeatures');
  useScreenTitle(title ?? '');
  const heading = useTitleFocus();
  const isLast = index === items.length - 1;
  const alignPicture = useEffectEvent(() => pages.current?.scrollTo({ x: index * width, animated: false }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when the screen is rotated
  useEffect(() => void alignPicture(), [width]);
  const show = (next: number) => {
    setIndex(next);
    pages.current?.scrollTo({ x: next * width, animated: getAnimationDuration(1) > 0 });
  };
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <Animated.ScrollView
          ref={pages}
          horizontal
          // In Safari, the parallax effect would snap back to the first picture
          pagingEnabled={canUseNativeDriver}
          scrollEnabled={device.reportedOs === 'ios'}
          showsHorizontalScrollIndicator={false}
          onScroll={Animated.event([{ nativeEvent: { contentOffset: { x: scrolled } } }], {
            useNativeDriver: canUseNativeDriver,
          })}
          onMomentumScrollEnd={({ nativeEvent }) => setIndex(Math.round(nativeEvent.contentOffset.x / width))}
          scrollEventThrottle={16}
        >
          {items.map((picture, place) => {
            const inputRange = [-1, 0, 1].map((step) => (place + step) * width);
            // Parallax effect
            const translateX = scrolled.interpolate({
              inputRange,
              outputRange: [-0.4, 0, 0.4].map((x) => x * width),
            });
            return (
              <View
                key={place}
                ref={place ? undefined : heading}
                role="heading"
                aria-level={1}
                accessible
                tabIndex={-1}
                aria-hidden={place !== index}
                style={[styles.page, { width }]}
              >
                <Animated.View style={[styles.picture, { transform: [{ translateX }] }]}>
                  <Image
                    source={picture}
                    resizeMode={device.reportedOs === 'ios' ? 'contain' : 'cover'}
                    style={styles.picture}
                    aria-label={`${title}, ${place + 1}/${items.length}`}
                  />
                </Animated.View>
              </View>
            );
          })}
        </Animated.ScrollView>
        <IconButton
          label={text('LabelBack') ?? ''}
          wrapperStyle={[styles.back, { top }]}
          onPress={() => dispatch(navigate('BACK'))}
        >
          <LormoIcons name="arrow_left_light" size={LormoImages.large} style={{ color: Palette.action }} />
        </IconButton>
        {!isLast && (
          <View style={styles.foot}>
            <SubmitButtonBlue text={text('MasterStoryContinueMobile')} onPress={() => show(index + 1)} />
          </View>
        )}
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.highlight },
  page: { height: '100%', overflow: 'hidden', outlineStyle: 'solid', outlineWidth: 0 },
  picture: { width: '100%', height: '100%' },
  back: { position: 'absolute', left: 8, width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  foot: { position: 'absolute', left: Spacing.edge, right: Spacing.edge, bottom: Spacing.group },
});
