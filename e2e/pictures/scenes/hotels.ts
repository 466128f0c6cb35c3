import type { Scenes, Visitor } from '../visitor';

const search = async (t: Visitor, place = 'antalya', children = 1) => {
  await t.open();
  await t.tap('tab', 'HotelHotel');
  await t.dispatch('SET_SEARCH_CRITERIA_LOCATION', {
    location: {
      id: place,
      label: 'Antalya, Türkiye',
      value: 'Antalya',
      rating: 5,
      HotelId: 0,
      LocationId: 7,
      CityId: 7,
    },
  });
  await t.dispatch('SET_SEARCH_FORM_GUEST', [
    { id: 1, count: 2 },
    { id: 2, count: children, ages: children ? [7] : [] },
  ]);
  await t.button('HotelFindHotels', true).click();
};
const cards = (t: Visitor) => t.page.getByTestId('hotel-card').filter({ visible: true });
const results = async (t: Visitor) => {
  await search(t);
  await cards(t).first().waitFor();
  await t.rest(900);
  await t.learn();
};
const hotel = async (t: Visitor, index = 0) => {
  await results(t);
  await cards(t).nth(index).click();
  await t.button('HotelReserveRoom').waitFor();
  await t.rest(900);
};
const guests = async (t: Visitor) => {
  await hotel(t);
  await t.tap('button', 'HotelReserveRoom');
  await t.button('PaymentReservationPagePaymentButtonText').waitFor();
  await t.rest(900);
};
const setBirthYear = async (t: Visitor, group: ReturnType<Visitor['at']>, year: number) => {
  await group.getByLabel(t.say('UserDateOfBirth')).click();
  const dialog = t.page.getByRole('dialog');
  await dialog.getByLabel(t.say('LabelYear')).selectOption(`${year}`);
  await dialog.getByRole('button', { name: t.say('MasterOkayTamamUppercase') }).click();
  await t.rest(300);
};
const fillIn = async (t: Visitor) => {
  await t.page.getByLabel(t.say('UserEmail')).fill('deniz@example.com');
  await t.page.getByLabel(t.say('FlightContactPhoneNumber')).fill('5321234567');
  const groups = t.page.getByRole('group', { name: /^\d\. |^(Adult|Child|Erwachsener|Kind) \d/ });
  const people = ['Deniz', 'Can', 'Ada'];
  for (const [at, name] of people.entries()) {
    const group = groups.nth(at);
    await group.getByLabel(t.say('UserName'), { exact: true }).fill(name);
    await group.getByLabel(t.say('UserSurname')).fill('Işık');
    if (at < 2) await group.getByLabel(t.say('UserGender')).selectOption({ index: 1 + at });
    await setBirthYear(t, group, at < 2 ? 1990 : new Date().getFullYear() - 7);
  }
};
export const payment = async (t: Visitor) => {
  await guests(t);
  await fillIn(t);
  await t.tap('button', 'PaymentReservationPagePaymentButtonText');
  await t.button('PaymentPaymentInformationMobile').waitFor();
  await t.rest(1200);
  await t.learn();
};

export const scenes: Scenes = {
  hotelResults: async (t) => {
    await t.post('next', { path: '/v1/hotel/reservation/search', delay: 2000 });
    await search(t);
    await t.rest(500);
    await t.takePicture('waiting');
    await cards(t).first().waitFor();
    await t.rest();
    await t.takePicture('top');
    await t.scroll(900);
    await t.takePicture('scrolled');
    await t.tap('button', 'MetadataNavigatorMenuMobile');
    await t.takePicture('menu');
  },
  hotelRefine: async (t) => {
    await results(t);
    await t.tap('button', 'HotelSearchOrFilter');
    await t.takePicture('top');
    await t.scroll(900);
    await t.takePicture('end');
  },
  hotelNone: async (t) => {
    await search(t, 'nowhere');
    await t.popup.waitFor();
    await t.rest(400);
    await t.takePicture('popup');
  },
  hotelRooms: async (t) => {
    await hotel(t);
    await t.takePicture('top');
    // The button is hidden while the rooms are in view, as with short texts
    const rooms = t.button('HotelSeeRooms');
    if (await rooms.isVisible()) await rooms.click();
    await t.rest();
    await t.takePicture('rooms');
    await t.tap('button', 'HotelDetailsWithUppercase');
    await t.takePicture('details');
    await t.back();
    await t.button('HotelHasFreeCancellation').click();
    await t.rest();
    await t.takePicture('terms');
    await t.back();
    await t.scroll(30_000);
    await t.takePicture('end');
  },
  hotelGuests: async (t) => {
    await guests(t);
    await t.takePicture('top');
    await t.tap('button', 'PaymentReservationPagePaymentButtonText');
    await t.takePicture('refused');
    await t.closePopup();
    await t.takePicture('field');
    await t.scroll(30_000);
    await t.takePicture('end');
  },
};
