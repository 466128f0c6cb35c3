import type { Scenes } from '../visitor';

export const scenes: Scenes = {
  start: async (t) => {
    await t.open();
    await t.page.goto('about:blank');
    await t.page.goBack({ waitUntil: 'commit' });
    await t.rest(250);
    await t.takePicture('0-first-moment');
    await t.button('FlightFlightSearchMobile').waitFor();
    await t.takePicture('1-ready');
  },
  home: async (t) => {
    await t.open();
    await t.takePicture('flight');
    await t.scroll(900);
    await t.takePicture('flight-end');
    await t.scroll(-900);
    await t.tap('radio', 'FlightRoundTrip');
    await t.takePicture('flight-round');
    await t.tap('button', 'FlightDeparturePoint');
    await t.takePicture('airport-empty');
    const field = t.page.getByRole('textbox').last();
    await field.fill('ista');
    await t.rest();
    await t.takePicture('airport-typed');
    await field.fill('qqqq');
    await t.rest();
    await t.takePicture('airport-nothing');
    await t.post('next', { path: '/v1/meta/autocomplete/flight', delay: 2500 });
    await field.fill('ank');
    await t.rest(500);
    await t.takePicture('airport-waiting');
    await t.back();
    await t.tap('button', 'FlightDepartureDate');
    await t.takePicture('dates-departure');
    await t.back();
    await t.tap('button', 'FlightReturnDate');
    await t.takePicture('dates-return');
    await t.back();
    await t.tap('button', 'FlightPassengerInformation');
    await t.takePicture('passengers');
    for (const _ of [1, 2]) await t.tap('button', /(Bebek|Infant|Baby).*\+/);
    await t.takePicture('passengers-rule');
    await t.closePopup();
    await t.back();
    const value = 'İstanbul - Sabiha Gökçen (SAW)';
    const same = { code: 'SAW', id: 'SAW', label: 'SAW', value, country: 'TR', isCity: false };
    await t.dispatch('SET_SEARCH_CRITERIA_ROUTES', { origin: same, destination: same });
    await t.tap('button', 'FlightFlightSearchMobile');
    await t.takePicture('same-place-popup');
  },
  busForm: async (t) => {
    await t.open();
    await t.tap('tab', 'BusBusHeaderForMobile');
    await t.takePicture('form');
    await t.tap('button', 'FlightDeparturePoint');
    await t.page.getByRole('textbox').last().fill('bur');
    await t.rest();
    await t.takePicture('terminal');
    await t.back();
    await t.tap('button', 'FlightDepartureDate');
    await t.takePicture('date');
  },
  hotelForm: async (t) => {
    await t.open();
    await t.tap('tab', 'HotelHotel');
    await t.takePicture('form');
    await t.tap('button', 'HotelSearchPlaceHolder');
    await t.page.getByRole('textbox').last().fill('bod');
    await t.rest();
    await t.takePicture('place');
    await t.back();
    await t.tap('button', 'HotelCheckinDate');
    await t.takePicture('dates');
    await t.back();
    await t.tap('button', 'HotelSelectGuestCount');
    await t.takePicture('guests');
    for (const _ of [1, 2, 3]) await t.tap('button', /(Çocuk|Child|Kind).*\+/);
    await t.takePicture('guests-children');
    await t.tap('button', /^(uygula|apply|anwenden)$/i);
    await t.takePicture('guests-ages-popup');
  },
  campaign: async (t) => {
    await t.open();
    await t.signIn();
    await t.go('SearchForm', { showCampaignArea: true, campaignCode: 'LORMO50' });
    await t.takePicture('form');
  },
};
