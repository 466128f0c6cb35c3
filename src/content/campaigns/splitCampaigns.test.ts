import dayjs from 'dayjs';
import { splitCampaigns } from './splitCampaigns';

const now = dayjs('2026-12-23T12:00:00');
const campaign = (MetaTitle: string, BeginDate?: string, EndDate?: string) => ({ MetaTitle, BeginDate, EndDate });

test('sorts current campaigns by end date and ended ones latest first', () => {
  const { currentCampaigns, oldCampaigns } = splitCampaigns(
    [
      campaign('next week', '2026-12-01T00:00:00', '2026-12-30T12:30:00'),
      campaign('today', '2026-12-01T00:00:00', '2026-12-23T23:59:00'),
      campaign('tomorrow first', '2026-12-24T00:00:00', '2026-12-30T00:00:00'),
      campaign('long ago', '2020-01-01T00:00:00', '2020-02-01T00:00:00'),
      campaign('a minute ago', '2026-12-01T00:00:00', '2026-12-23T11:59:00'),
      campaign('', '2026-12-01T00:00:00', '2026-12-22T00:00:00'),
      campaign('undated'),
    ],
    now,
  );
  expect(currentCampaigns.map(({ MetaTitle, TimeRemaining }) => [MetaTitle, TimeRemaining])).toEqual([
    ['today', 1],
    ['next week', 8],
  ]);
  expect(oldCampaigns.map(({ MetaTitle }) => MetaTitle)).toEqual(['a minute ago', 'long ago']);
});
