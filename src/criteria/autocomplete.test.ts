/*
 * Checks against a fake server reply how hotel suggestions with missing names or ids are completed
 * or dropped.
 */
import { createTestApi, startClient } from '@/core/testBed';

const api = createTestApi();

test('finds places with a single name, but none without an id or a name', async () => {
  const bodrum = { id: 7, label: 'Bodrum, Muğla', value: 'Bodrum' };
  const { id, label, value } = bodrum;
  // Five places go in and three come out: a lone label or value fills the other, while the fourth
  // has neither and the fifth no id.
  api.answers['hotel?languageCode=tr&term=bodrum'] = {
    body: [bodrum, { id, label }, { id, label: '', value }, { id, label: null }, { label, value }],
  };
  startClient();
  const { getHotelAutoComplete }: typeof import('./autocomplete') = require('./autocomplete');
  expect(await getHotelAutoComplete('tr', 'bodrum')).toMatchObject({
    data: [bodrum, { id, label, value: label }, { id, label: value, value }],
  });
});
