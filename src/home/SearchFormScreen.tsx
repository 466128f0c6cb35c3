import { useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BaseScreen } from '@/ui/BaseScreen';
import { BottomNavigationBar } from '@/ui/BottomBar';
import { Palette } from '@/ui/theme';
import { useTitleFocus } from '@/ui/useTitleFocus';
import type { CampaignParams } from './flight/FlightSearchTab';
import { SearchForm } from './SearchForm';

/** The search form as a separate screen, e.g. for campaign codes. */
export function SearchFormScreen() {
  const params: CampaignParams = useRoute().params ?? {};
  const title = useTitleFocus();
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScrollView keyboardShouldPersistTaps="handled">
          <SearchForm titleRef={title} {...params} />
        </ScrollView>
        {params.showCampaignArea && <BottomNavigationBar activeIndex={-1} />}
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Palette.card } });
