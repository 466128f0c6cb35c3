import dayjs from 'dayjs';
import type { FlightCampaign } from './api';

export interface RunningCampaign extends FlightCampaign {
  /** Days left, including today. */
  readonly TimeRemaining: number;
}
const maxEndedCampaigns = 70;

/** Splits campaigns into current ones, soonest end first, and ended ones, latest first. */
export function splitCampaigns(campaigns: readonly FlightCampaign[], now = dayjs()) {
  const dated = campaigns.flatMap((campaign) => {
    const [begin, end] = [dayjs(campaign.BeginDate || null), dayjs(campaign.EndDate || null)];
    return begin.isValid() && end.isValid() ? [{ campaign, begin, end }] : [];
  });
  const running = dated.filter(({ begin, end }) => !begin.isAfter(now) && !end.isBefore(now));
  const ended = dated.filter(({ end }) => end.isBefore(now));
  return {
    currentCampaigns: running
      .sort((a, b) => +a.end - +b.end)
      .map(({ campaign, end }): RunningCampaign => ({ ...campaign, TimeRemaining: end.diff(now, 'day') + 1 })),
    oldCampaigns: ended
      .sort((a, b) => +b.end - +a.end)
      .slice(0, maxEndedCampaigns)
      .flatMap(({ campaign }) => (campaign.MetaTitle ? [campaign] : [])),
  };
}
