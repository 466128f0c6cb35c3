import type { Scenes, Visitor } from '../visitor';

interface Trip {
  readonly from?: string;
  readonly to?: string;
  /** A part of the card's name. */
  readonly bus?: RegExp;
}
const search = async (t: Visitor, { from = 'İstanbul Anadolu', to = 'Ankara' }: Trip = {}) => {
  await t.open();
  const place = (value: string) => {
    const id = value.normalize('NFD').replace(/\p{M}/gu, '').replace(' ', '-').toLowerCase();
    return { id, label: value, value, rating: 1 };
  };
  await t.tap('tab', 'BusBusHeaderForMobile');
  await t.dispatch('SET_BUS_SEARCH_CRITERIA_ROUTES', { origin: place(from), destination: place(to) });
  await t.button('MetadataTitleBusTripSearch').click();
};
const results = async (t: Visitor, trip?: Trip) => {
  await search(t, trip);
  await t.page.getByTestId('bus-card').first().waitFor();
  await t.rest(900);
  await t.learn();
};
/** Scrolls to a company's card and opens its seat map. */
const seats = async (t: Visitor, { bus = /^Anadolu Yıldızı/, ...trip }: Trip = {}) => {
  await results(t, trip);
  const card = t.at('button', bus).first();
  for (let pages = 0; pages < 30 && !(await card.isVisible()); pages++) await t.scroll(500);
  await card.click();
  await t.page.getByTestId('seat').first().waitFor();
  await t.rest();
};
const getFreeSeats = (t: Visitor) => t.page.getByTestId('seat').filter({ visible: true });
type Sex = 'UserMale' | 'UserFemale';
/** Falls back to the other sex. */
const choose = async (t: Visitor, sex: Sex) => {
  const wanted = t.button(sex, true);
  await ((await wanted.isEnabled()) ? wanted : t.button(sex === 'UserMale' ? 'UserFemale' : 'UserMale', true)).click();
  await t.rest(400);
};
const selectSeat = async (t: Visitor, place: number, sex: Sex) => {
  await getFreeSeats(t).nth(place).click();
  await t.rest(200);
  await choose(t, sex);
};
export const booking = async (t: Visitor, trip?: Trip) => {
  await seats(t, trip);
  await selectSeat(t, 0, 'UserFemale');
  await t.tap('button', 'BusApproveAndContinue');
  await t.page.getByLabel(t.say('UserEmail')).first().waitFor();
  await t.rest(1200);
  await t.learn();
};

export const scenes: Scenes = {
  busResults: async (t) => {
    await t.post('next', { path: '/v1/bus/sales/search', delay: 2000 });
    await search(t);
    await t.rest(500);
    await t.takePicture('waiting');
    await t.page.getByTestId('bus-card').first().waitFor();
    await t.rest();
    await t.takePicture('top');
    await t.scroll(30_000);
    await t.takePicture('end');
    await t.tap('button', 'MetadataNavigatorMenuMobile');
    await t.takePicture('menu');
  },
  busNone: async (t) => {
    await search(t, { from: 'Edirne', to: 'Hakkâri' });
    await t.rest(1500);
    await t.takePicture('found');
  },
  busRefine: async (t) => {
    await results(t);
    await t.tap('button', 'FlightMakeFlightOrderApp');
    await t.takePicture('sort');
    await t.back();
    await t.tap('button', 'FlightFilterApp');
    const tabs = [
      'BusFilteringTitleFeatures',
      'BusSeatPlan',
      'FlightGeneral',
      'FlightTime',
      'BusBusCompanies',
      'FlightPrice',
    ];
    for (const tab of tabs) {
      await t.tap('tab', tab, true);
      await t.takePicture(tab);
    }
    await t.tap('tab', 'BusBusCompanies', true);
    await t.tap('button', 'FlightNone');
    await t.tap('button', 'FlightFilterApply');
    await t.takePicture('nothing-left');
  },
  busSeats: async (t) => {
    await seats(t);
    await t.takePicture('free');
    await t.tap('button', 'BusShowOverPoints');
    await t.takePicture('stops');
    await getFreeSeats(t).nth(2).click();
    await t.rest(300);
    await t.takePicture('for-whom');
    await choose(t, 'UserMale');
    for (const place of [4, 5, 6]) await selectSeat(t, place, 'UserFemale');
    await t.takePicture('chosen');
  },
  busWide: async (t) => {
    await seats(t, { from: 'İzmir', to: 'Antalya', bus: /^Ege Rüzgârı/ });
    await t.takePicture('top');
    await t.scroll(2000);
    await t.takePicture('end');
  },
  busDecks: async (t) => {
    await seats(t, { from: 'Ankara', to: 'Antalya', bus: /^Toros Seyahat/ });
    await t.takePicture('lower');
    await t.scroll(450);
    await t.takePicture('upper');
  },
  busJoined: async (t) => {
    await seats(t, { to: 'Nevşehir', bus: /Zelvi/ });
    await t.takePicture('first');
    await selectSeat(t, 0, 'UserFemale');
    await t.scroll(750);
    await t.takePicture('change');
    await t.scroll(5000);
    await getFreeSeats(t).last().click();
    await t.rest(300);
    await t.takePicture('for-whom');
    await t.page.keyboard.press('Enter');
    await t.rest(400);
    await t.takePicture('both');
    await t.tap('button', 'BusApproveAndContinue');
    await t.rest(1200);
    await t.takePicture('next');
  },
  busBooking: async (t) => {
    await booking(t);
    for (const part of ['trip', 'price', 'traveller', 'contact', 'insurance', 'payment', 'end']) {
      await t.takePicture(part);
      await t.scroll(480);
    }
    await t.button('PaymentPaymentInformationMobile').click();
    await t.rest(900);
    await t.takePicture('refused');
    await t.closePopup();
    await t.takePicture('mistake');
  },
  busCollected: async (t) => {
    await booking(t, { bus: /^Metro/ });
    await t.scroll(9000);
    await t.takePicture('end');
  },
};
