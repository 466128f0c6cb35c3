/*
 * Checks that localizePlace swaps the city in a place's text and keeps the airport name and code.
 */
import { AirportAutoCompleteItem } from '@/criteria/places';
import type { Names } from '@/refdata/names';
import { localizePlace } from './localizePlace';

/**
 * ZZZ is answered with its own code, which localizePlace takes as having no name.
 */
const names: Names = {
  airline: (code) => code,
  airport: (code) => code,
  city: (code) => ({ SAW: 'Istanbul', VIE: 'Vienna', ZZZ: 'ZZZ' })[code],
};
// The last row is a whole city, so its text stays although names has an entry for SAW.
test.each([
  ['SAW', false, 'İstanbul - Sabiha Gökçen (SAW)', 'Istanbul - Sabiha Gökçen (SAW)'],
  ['VIE', false, 'Viyana (VIE)', 'Vienna (VIE)'],
  ['ZZZ', false, 'Saint-Denis (ZZZ)', 'Saint-Denis (ZZZ)'],
  ['SAW', true, 'İstanbul - Tüm Havalimanları (IST)', 'İstanbul - Tüm Havalimanları (IST)'],
])('%s, isCity: %s, "%s" becomes "%s"', (code, isCity, value, expected) => {
  expect(localizePlace(AirportAutoCompleteItem({ code, isCity, value }), names).value).toBe(expected);
});
