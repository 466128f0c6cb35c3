import { listUpdates } from '../../sandbox/listUpdates';
import { rates } from '../../sandbox/money';
import type { OnReply } from './phone';

// Long names and amounts, to test the layout

/** Its exchange rate is so low that amounts have five integer digits. */
export const currency = 'EUR';
const inEach = (row: object) => ['tr', 'en', 'de'].map((LanguageCode) => ({ ...row, LanguageCode, OperationType: 2 }));
export const lengthenReferenceData = () => {
  Object.assign(rates, { EUR: 0.1 });
  const { LocalizedAirports, LocalizedAirlines } = listUpdates;
  const names = [
    ...inEach({ AirportCode: 'SAW', AirportName: 'Sabiha Gökçen Uluslararası' }),
    ...inEach({ AirportCode: 'ESB', AirportName: 'Esenboğa Uluslararası' }),
  ];
  Object.assign(listUpdates, {
    LocalizedAirports: [...LocalizedAirports, ...names],
    LocalizedAirportCities: inEach({ CityCode: 'IST', CityName: 'Palma de Mallorca' }),
    LocalizedAirlines: [
      ...LocalizedAirlines,
      ...inEach({ AirlineCode: 'PC', AirlineName: 'Pegasus Hava Taşımacılığı' }),
    ],
  });
};

const ends: { readonly [field: string]: string } = {
  LastName: 'gil',
  FullName: 'gil',
  HotelName: ' Thermal ve Kongre Merkezi',
  RoomName: ' deniz manzaralı ve balkonlu',
  CardName: ' ek kart',
};
const fields = new RegExp(`"(${Object.keys(ends).join('|')})":"([^"]+)"`, 'g');
export const lengthenReply: OnReply = (path, text) => {
  const named = text.replace(fields, (whole, field, name) =>
    name.endsWith(ends[field]) ? whole : `"${field}":"${name}${ends[field]}"`,
  );
  return path.includes('/bus')
    ? named.replace(/"Name":"([^"]* (Ekspres|Turizm|Yıldızı))"/g, '"Name":"$1 Seyahat"')
    : named;
};
