import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch } from '@/core/state';
import { BaseScreen } from '@/ui/BaseScreen';
import { useTopSpace } from '@/ui/Frame';
import { IconButton } from '@/ui/IconButton';
import { ImageAssets } from '@/ui/ImageAssets';
import { LormoIcons } from '@/ui/LormoIcons';
import { SubmitButtonOrange } from '@/ui/TextButton';
import { Colors, LormoImages, Space } from '@/ui/theme';
import { useScreenTitle } from '@/ui/useScreenTitle';

const { story1, story2, story3, story4, story5, story6, story7, story8 } = ImageAssets;
const items = [story1, story2, story3, story4, story5, story6, story7, story8];

/** What the app can do, a picture after the other. */
export function LormoStoryScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const [index, setIndex] = useState(0);
  const top = useTopSpace();
  const title = text('MetadataLormoFeatures');
  useScreenTitle(title ?? '');
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <Image
          source={items[index]}
          resizeMode="contain"
          style={styles.picture}
          aria-label={`${title}, ${index + 1}/${items.length}`}
        />
        <IconButton
          label={text('LabelBack') ?? ''}
          wrapperStyle={[styles.back, { top }]}
          onPress={() => dispatch(navigate('BACK'))}
        >
          <LormoIcons name="arrow_left_light" size={LormoImages.large} style={{ color: Colors.lormo_red }} />
        </IconButton>
        {index < items.length - 1 && (
          <View style={styles.foot}>
            <SubmitButtonOrange text={text('MasterStoryContinueMobile')} onPress={() => setIndex(index + 1)} />
          </View>
        )}
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.blue_2 },
  picture: { width: '100%', height: '100%' },
  back: { position: 'absolute', left: 8, width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  foot: { position: 'absolute', left: Space.edge, right: Space.edge, bottom: Space.group },
});
