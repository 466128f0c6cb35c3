import { useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { BaseScreen } from '@/ui/BaseScreen';
import { LiveChatButton } from '@/ui/LiveChatButton';
import { Colors } from '@/ui/theme';
import { BottomNavigationBar } from './BottomBar';
import type { CampaignParams } from './flight/FlightSearchTab';
import { SearchForm } from './SearchForm';

/** The search form as a screen of its own, for travellers with a campaign code. */
export function SearchFormScreen() {
  const params: CampaignParams = useRoute().params ?? {};
  const languageCode = useSelector(userLanguage);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScrollView keyboardShouldPersistTaps="handled">
          <SearchForm {...params} />
        </ScrollView>
        {params.showCampaignArea && (
          <>
            <BottomNavigationBar activeIndex={-1} />
            <LiveChatButton langCode={languageCode} />
          </>
        )}
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.white } });
