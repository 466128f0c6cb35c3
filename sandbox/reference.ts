/*
 * Answers lookup requests with fixed or imported data. The handlers take no arguments, so nothing
 * in a request changes the answer; only the rates carry a value made on the spot, today's date in
 * UTC.
 */
import { publicRoute, type RouteHandlers } from './api';
import { listUpdates } from './listUpdates';
import { rates } from './money';
import { billingCities, taxOffices } from './taxOffices';

/**
 * Selling adds 0.4% to the buying rate, rounded to four decimals: 40 becomes 40.16.
 */
const reference: RouteHandlers = {
  'GET /v1/meta/currency/rates': publicRoute(() => ({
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
  'POST /v1/meta/flight/staticdataupdates': publicRoute(() => ({ body: listUpdates })),
  'GET /v1/meta/integration/getintegrationtaxoffices': publicRoute(() => ({ body: taxOffices })),
  'GET /v1/meta/integration/getintegrationcities': () => ({ body: billingCities }),
  'GET /api/ip/json/': publicRoute(() => ({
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
