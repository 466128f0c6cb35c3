import { type Area, open } from './api';
import { changes } from './changes';
import { rates } from './money';
import { billingCities, taxOffices } from './taxOffices';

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
