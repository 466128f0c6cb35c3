import { externalCampaign } from './campaigns/externalCampaign';
import { flightCampaign } from './campaigns/flightCampaign';

export { texts } from './texts';
export const reducers = { Home: { externalCampaign, flightCampaign } };
