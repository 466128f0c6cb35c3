import { Suspense, useEffect } from 'react';
import { View } from 'react-native';
import { useText } from '@/core/dictionary';
import { later } from '@/core/later';
import { useDispatch } from '@/core/state';
import { setCampaignCode } from '@/criteria/flightForm';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { FlightDateBlock } from './FlightDateBlock';
import { FlightPreferencesBlock } from './FlightPreferencesBlock';
import { OriginDestinationBlock } from './OriginDestinationBlock';
import { startFlightScene } from './steps';
import { TripTypeSelector } from './TripTypeSelector';

const CampaignCodeArea = later(() => import('./CampaignCodeArea'))('CampaignCodeArea');

export interface CampaignParams {
  readonly showCampaignArea?: boolean;
  readonly campaignCode?: string;
}

export function FlightSearchTab({ showCampaignArea, campaignCode }: CampaignParams) {
  const dispatch = useDispatch();
  const text = useText();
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
