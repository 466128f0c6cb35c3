/*
 * Lays out the flight search form and starts the search on submit. The blocks pass nothing to each
 * other: each reads and writes the form in the store, and startFlightScene reads it from there. A
 * campaign code given by the caller goes into the same form.
 */
import { Suspense, useEffect } from 'react';
import { View } from 'react-native';
import { useText } from '@/core/dictionary';
import { lazyComponents } from '@/core/lazyComponents';
import { useDispatch } from '@/core/state';
import { setCampaignCode } from '@/criteria/flightForm';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { FlightDateBlock } from './FlightDateBlock';
import { FlightPreferencesBlock } from './FlightPreferencesBlock';
import { OriginDestinationBlock } from './OriginDestinationBlock';
import { TripTypeSelector } from './TripTypeSelector';
import { startFlightScene } from './thunks';

/**
 * Created once at module level, because a lazy component made during render would be a new type
 * each time and remount.
 */
const CampaignCodeArea = lazyComponents(() => import('./CampaignCodeArea'))('CampaignCodeArea');

export interface CampaignParams {
  readonly showCampaignArea?: boolean;
  readonly campaignCode?: string;
}

export function FlightSearchTab({ showCampaignArea, campaignCode }: CampaignParams) {
  const dispatch = useDispatch();
  const text = useText();
  // The cleanup runs on unmount and before a new code is set, even if no code was given, so a
  // typed code does not outlive the tab.
  useEffect(() => {
    if (campaignCode) dispatch(setCampaignCode(campaignCode));
    return () => void dispatch(setCampaignCode(''));
  }, [campaignCode, dispatch]);
  return (
    <View style={{ gap: 12 }}>
      <Suspense>{showCampaignArea && <CampaignCodeArea />}</Suspense>
      <TripTypeSelector />
      <OriginDestinationBlock />
      <FlightDateBlock />
      <FlightPreferencesBlock />
      <SubmitButtonBlue
        text={text('FlightFlightSearchMobile')}
        onPress={() => dispatch(startFlightScene(showCampaignArea))}
      />
    </View>
  );
}
