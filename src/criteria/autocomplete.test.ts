import { createTestApi, startClient } from '@/core/testBed';

const api = createTestApi();

test('finds no place that has no id or no name to show', async () => {
  const bodrum = { id: 7, label: 'Bodrum, Muğla', value: 'Bodrum' };
  api.answers['hotel?languageCode=tr&term=bodrum'] = {
    body: [{ ...bodrum, label: null }, { ...bodrum, value: '' }, { ...bodrum, id: null }, bodrum],
  };
  startClient();
  const { getHotelAutoComplete }: typeof import('./autocomplete') = require('./autocomplete');
  expect(await getHotelAutoComplete('tr', 'bodrum')).toMatchObject({ data: [bodrum] });
});
