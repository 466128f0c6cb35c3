import { AirportAutoCompleteItem } from '@/criteria/places';
import type { Names } from '@/refdata/names';
import { localizePlace } from './localizePlace';

const names: Names = {
  airline: (code) => code,
  airport: (code) => code,
  city: (code) => ({ SAW: 'Istanbul', VIE: 'Vienna', XXX: 'XXX' })[code],
};
test.each([
  ['SAW', false, 'İstanbul - Sabiha Gökçen (SAW)', 'Istanbul - Sabiha Gökçen (SAW)'],
  ['VIE', false, 'Viyana (VIE)', 'Vienna (VIE)'],
  ['XXX', false, 'Saint-Denis (XXX)', 'Saint-Denis (XXX)'],
  ['SAW', true, 'İstanbul - Tüm Havalimanları (IST)', 'İstanbul - Tüm Havalimanları (IST)'],
])('%s, isCity: %s, "%s" becomes "%s"', (code, isCity, value, expected) => {
  expect(localizePlace(AirportAutoCompleteItem({ code, isCity, value }), names).value).toBe(expected);
});
