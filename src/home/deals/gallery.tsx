import { useState } from 'react';
import { View } from 'react-native';
import { showNotice } from '@/core/notice';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { selectForm } from '@/criteria/searchForm';
import { Text } from '@/ui/Text';
import { SubmitButtonWhite } from '@/ui/TextButton';
import { Letters, Space } from '@/ui/theme';
import { CampaignsWidget } from './CampaignsWidget';
import { CheapestFlightsWidget } from './CheapestFlightsWidget';
import type { DealCampaign } from './calls';
import { showDiscountCampaignText } from './discount';
import { HotDealScreen } from './HotDealScreen';
import { FeaturesWidget, HomeSearchBar, MembershipWidget, TrustWidget } from './StaticWidgets';
import { WeekendOpportunitiesScreen } from './WeekendOpportunitiesScreen';
import { WeekendOpportunityCard } from './WeekendOpportunityCard';

/** Where a tap on a deal has led: no screen can open here. */
function Led() {
  const form = useSelector((state) => selectForm(state).flight);
  const criteria = useSelector(({ Flight }) => Flight.search.searchCriteria);
  const tell = ({ originDestination: { origin, destination }, date, tripType }: typeof form) =>
    [origin.code, destination.code, date.departure, tripType.roundTrip.isSelected && date.return]
      .filter(Boolean)
      .join(' ');
  return (
    <View>
      <Text testID="form" style={Letters.text}>{`Form: ${tell(form)}`}</Text>
      <Text testID="search" style={Letters.text}>{`Search: ${criteria ? tell(criteria) : '-'}`}</Text>
    </View>
  );
}
function Deals() {
  const [campaign, setCampaign] = useState<DealCampaign>();
  const close = (): Step => () => setCampaign(undefined);
  return (
    <View style={{ gap: Space.group }}>
      <Led />
      <CheapestFlightsWidget />
      <CampaignsWidget openHotDeal={setCampaign} />
      {campaign && (
        <View style={{ height: 600 }}>
          <HotDealScreen campaign={campaign} onBackPress={close} />
        </View>
      )}
    </View>
  );
}
function Weekends() {
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={{ gap: Space.group }}>
      <Led />
      <WeekendOpportunityCard open={() => setOpen(true)} />
      {isOpen && (
        <View style={{ height: 900 }}>
          <WeekendOpportunitiesScreen onBackPress={() => () => setOpen(false)} />
        </View>
      )}
    </View>
  );
}
function HomeWidgets() {
  const dispatch = useDispatch();
  return (
    <View>
      <HomeSearchBar />
      <FeaturesWidget open={showNotice} />
      <MembershipWidget />
      <TrustWidget />
      <SubmitButtonWhite text="First start" onPress={() => dispatch(showDiscountCampaignText())} />
    </View>
  );
}

/** What no screen shows: deals, and what they lead into. */
export const dealSections = { Deals, Weekends, HomeWidgets };
