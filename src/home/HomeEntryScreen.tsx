import { Suspense, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { lazyComponents } from '@/core/lazyComponents';
import { useSelector } from '@/core/state';
import { BaseScreen } from '@/ui/BaseScreen';
import { BottomNavigationBar } from '@/ui/BottomBar';
import { Palette } from '@/ui/theme';
import { SearchForm } from './SearchForm';

const Choosers = lazyComponents(() => import('./Choosers'), true)('Choosers');

/** The home screen; blank until the user is restored. Renders its frame first. */
export function HomeEntryScreen() {
  const isReady = useSelector(({ Home }) => Home.extras.isReady);
  const [isFrameDrawn, setFrameDrawn] = useState(false);
  const isChooserVisible = useSelector(({ Home }) => Home.chooseCurrency.isVisible || Home.chooseLanguage.isVisible);
  const [hasOpenedChooser, setHasOpenedChooser] = useState(false);
  if (isChooserVisible && !hasOpenedChooser) setHasOpenedChooser(true);
  useEffect(() => {
    if (!isReady) return;
    const timer = setTimeout(() => setFrameDrawn(true));
    return () => clearTimeout(timer);
  }, [isReady]);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        {isReady && (
          <>
            <ScrollView keyboardShouldPersistTaps="handled">{isFrameDrawn && <SearchForm />}</ScrollView>
            <BottomNavigationBar activeIndex={0} />
            {hasOpenedChooser && (
              <Suspense>
                <Choosers />
              </Suspense>
            )}
          </>
        )}
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Palette.card } });
