import { Suspense, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { later } from '@/core/later';
import { useSelector } from '@/core/state';
import { BaseScreen } from '@/ui/BaseScreen';
import { BottomNavigationBar } from '@/ui/BottomBar';
import { Tones } from '@/ui/theme';
import { SearchForm } from './SearchForm';

const Choosers = later(() => import('./Choosers'), true)('Choosers');

/** The first screen; blank until start-up has restored the traveller. Its frame shows first. */
export function HomeEntryScreen() {
  const isReady = useSelector(({ Home }) => Home.extras.isReady);
  const [isFramed, setFramed] = useState(false);
  const isChoosing = useSelector(({ Home }) => Home.chooseCurrency.isVisible || Home.chooseLanguage.isVisible);
  const [hasChosen, setChosen] = useState(false);
  if (isChoosing && !hasChosen) setChosen(true);
  useEffect(() => {
    if (!isReady) return;
    const painted = setTimeout(() => setFramed(true));
    return () => clearTimeout(painted);
  }, [isReady]);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        {isReady && (
          <>
            <ScrollView keyboardShouldPersistTaps="handled">{isFramed && <SearchForm />}</ScrollView>
            <BottomNavigationBar activeIndex={0} />
            {hasChosen && (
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

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Tones.card } });
