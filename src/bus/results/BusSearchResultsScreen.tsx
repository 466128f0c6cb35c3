import { useEffect } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { useDispatch } from '@/core/state';
import { BaseScreen } from '@/ui/BaseScreen';
import { Colors } from '@/ui/theme';
import { endSearch, search } from '../search/steps';
import { BusResultList } from './BusResultList';
import { BusSearchResultsHeader } from './BusSearchResultsHeader';

/** Searches once, when it opens; sorting, filtering and coming back only show the results anew. */
export function BusSearchResultsScreen() {
  const dispatch = useDispatch();
  useEffect(() => {
    void dispatch(search());
    return endSearch;
  }, [dispatch]);
  return (
    <BaseScreen>
      <StatusBar barStyle="light-content" animated />
      <View style={styles.screen}>
        <BusSearchResultsHeader />
        <BusResultList />
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.grey_2 } });
