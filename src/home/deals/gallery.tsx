/*
 * Groups the deal widgets and the screens they open into three sections. Deals and Weekends hold
 * in local state whether a screen is open and render it below its widget in a box of fixed height.
 * Both begin with OpenedSearch, which reads the store, so a tap that changes the form or the
 * search criteria shows up there. HomeWidgets has no such readout; its button dispatches the new
 * member offer.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { type Thunk, useDispatch, useSelector } from '@/core/state';
import { showToast } from '@/core/toast';
import { selectSearchForms } from '@/criteria/searchForm';
import { Text } from '@/ui/Text';
import { SubmitButtonWhite } from '@/ui/TextButton';
import { Spacing, Typography } from '@/ui/theme';
import type { DealCampaign } from './api';
import { CampaignsWidget } from './CampaignsWidget';
import { CheapestFlightsWidget } from './CheapestFlightsWidget';
import { showDiscountCampaignText } from './discount';
import { HotDealScreen } from './HotDealScreen';
import { FeaturesWidget, HomeSearchBar, MembershipWidget, TrustWidget } from './StaticWidgets';
import { WeekendOpportunitiesScreen } from './WeekendOpportunitiesScreen';
import { WeekendOpportunityCard } from './WeekendOpportunityCard';

/** The search that a tap on a deal would open. */
function OpenedSearch() {
  const form = useSelector((state) => selectSearchForms(state).flight);
  const criteria = useSelector(({ Flight }) => Flight.search.searchCriteria);
  // Serves the form and the criteria, which share the fields used here. The return date is left
  // out unless the round trip is selected, because a one-way search carries one too; filter then
  // drops the false along with missing codes.
  const describeSearch = ({ originDestination: { origin, destination }, date, tripType }: typeof form) =>
    [origin.code, destination.code, date.departure, tripType.roundTrip.isSelected && date.return]
      .filter(Boolean)
      .join(' ');
  return (
    <View>
      <Text testID="form" style={Typography.body}>{`Form: ${describeSearch(form)}`}</Text>
      <Text testID="search" style={Typography.body}>{`Search: ${criteria ? describeSearch(criteria) : '-'}`}</Text>
    </View>
  );
}
function Deals() {
  // Undefined means that no hot deal is open; choosing another campaign replaces the one shown.
  const [campaign, setCampaign] = useState<DealCampaign>();
  // Calling close only creates the thunk; the state changes when that is dispatched.
  const close = (): Thunk => () => setCampaign(undefined);
  return (
    <View style={{ gap: Spacing.group }}>
      <OpenedSearch />
      <CheapestFlightsWidget />
      <CampaignsWidget onOpenHotDeal={setCampaign} />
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
    <View style={{ gap: Spacing.group }}>
      <OpenedSearch />
      <WeekendOpportunityCard onPress={() => setOpen(true)} />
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
      <FeaturesWidget onSelect={showToast} />
      <MembershipWidget />
      <TrustWidget />
      <SubmitButtonWhite text="First start" onPress={() => dispatch(showDiscountCampaignText())} />
    </View>
  );
}

/** Deals and their screens, which the app doesn't show. */
export const dealSections = { Deals, Weekends, HomeWidgets };
