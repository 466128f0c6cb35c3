import { type Area, open } from './api';
import { changes } from './changes';
import { billingCities, taxOffices } from './taxOffices';

/** Lira for one unit. Every amount the sandbox converts uses these too. */
export const rates: Readonly<Record<string, number>> = { TRY: 1, USD: 41.85, EUR: 48.62, SAR: 11.16 };

/** Turns an amount in lira into another currency, to the cent. */
export const fromLira = (amount: number, currency: string) => Math.round((100 * amount) / (rates[currency] ?? 1)) / 100;

const reference: Area = {
  'GET /v1/meta/currency/rates': open(() => ({
    body: {
      Rates: Object.entries(rates)
        .filter(([code]) => code !== 'TRY')
        .map(([From, rate]) => ({
          From,
          To: 'TRY',
          BuyingRate: rate,
          SellingRate: Math.round(rate * 1.004 * 1e4) / 1e4,
          Date: new Date().toISOString().slice(0, 10),
          Source: 'Sandbox',
        })),
    },
  })),
  'POST /v1/meta/flight/staticdataupdates': open(() => ({ body: changes })),
  'GET /v1/meta/integration/getintegrationtaxoffices': open(() => ({ body: taxOffices })),
  'GET /v1/meta/integration/getintegrationcities': () => ({ body: billingCities }),
  'GET /api/ip/json/': open(() => ({
    body: {
      ip: '203.0.113.7',
      country_code: 'TR',
      country_name: 'Türkiye',
      country_calling_code: '+90',
      city: 'İstanbul',
    },
  })),
};
export default reference;
