import type { Scenes } from '../visitor';

export const scenes: Scenes = {
  start: async (t) => {
    await t.open();
    await t.page.goto('about:blank');
    await t.page.goBack({ waitUntil: 'commit' });
    await t.rest(250);
    await t.shot('0-first-moment');
    await t.button('FlightFlightSearchMobile').waitFor();
    await t.shot('1-ready');
  },
  home: async (t) => {
    await t.open();
    await t.shot('flight');
    await t.scroll(900);
    await t.shot('flight-end');
    await t.scroll(-900);
    await t.tap('radio', 'FlightRoundTrip');
    await t.shot('flight-round');
    await t.tap('button', 'FlightDeparturePoint');
    await t.shot('airport-empty');
    const field = t.page.getByRole('textbox').last();
    await field.fill('ista');
    await t.rest();
    await t.shot('airport-typed');
    await field.fill('qqqq');
    await t.rest();
    await t.shot('airport-nothing');
    await t.post('next', { path: '/v1/meta/autocomplete/flight', delay: 2500 });
    await field.fill('ank');
    await t.rest(500);
    await t.shot('airport-waiting');
    await t.back();
    await t.tap('button', 'FlightDepartureDate');
    await t.shot('dates-departure');
    await t.back();
    await t.tap('button', 'FlightReturnDate');
    await t.shot('dates-return');
    await t.back();
    await t.tap('button', 'FlightPassengerInformation');
    await t.shot('passengers');
    for (const _ of [1, 2]) await t.tap('button', /(Bebek|Infant|Baby).*\+/);
    await t.shot('passengers-rule');
    await t.closePopup();
    await t.back();
    const value = 'İstanbul - Sabiha Gökçen (SAW)';
    const same = { code: 'SAW', id: 'SAW', label: 'SAW', value, country: 'TR', isCity: false };
    await t.dispatch('SET_SEARCH_CRITERIA_ROUTES', { origin: same, destination: same });
    await t.tap('button', 'FlightFlightSearchMobile');
    await t.shot('same-place-popup');
  },
  busForm: async (t) => {
    await t.open();
    await t.tap('tab', 'BusBusHeaderForMobile');
    await t.shot('form');
    await t.tap('button', 'FlightDeparturePoint');
    await t.page.getByRole('textbox').last().fill('bur');
    await t.rest();
    await t.shot('terminal');
    await t.back();
    await t.tap('button', 'FlightDepartureDate');
    await t.shot('date');
  },
  hotelForm: async (t) => {
    await t.open();
    await t.tap('tab', 'HotelHotel');
    await t.shot('form');
    await t.tap('button', 'HotelSearchPlaceHolder');
    await t.page.getByRole('textbox').last().fill('bod');
    await t.rest();
    await t.shot('place');
    await t.back();
    await t.tap('button', 'HotelCheckinDate');
    await t.shot('dates');
    await t.back();
    await t.tap('button', 'HotelSelectGuestCount');
    await t.shot('guests');
    for (const _ of [1, 2, 3]) await t.tap('button', /(Çocuk|Child|Kind).*\+/);
    await t.shot('guests-children');
    await t.tap('button', /^(uygula|apply|anwenden)$/i);
    await t.shot('guests-ages-popup');
  },
  campaign: async (t) => {
    await t.open();
    await t.signIn();
    await t.go('SearchForm', { showCampaignArea: true, campaignCode: 'LORMO50' });
    await t.shot('form');
  },
};
