import type { Scenes, Visitor } from '../visitor';

const open = async (t: Visitor) => {
  await t.open();
  await t.signIn();
  // Each ticket would ask for a rating
  await t.page.evaluate(() => void lormo!.store.dispatch(lormo!.userActions.setAppRate({ actionType: 2 })));
  await t.go('Travels');
};
const ticket = async (t: Visitor, name: RegExp, pages: number) => {
  await t.tap('button', name);
  await t.shot('card');
  await t.tap('button', 'FlightDetails');
  await t.rest();
  await t.learn();
  for (let page = 1; page <= pages; page++) {
    await t.shot(`page-${page}`);
    await t.scroll(600);
  }
};

export const scenes: Scenes = {
  tripsFlight: async (t) => {
    await open(t);
    await t.shot('list');
    await ticket(t, /Berlin/, 5);
  },
  tripsBus: async (t) => {
    await open(t);
    await t.tap('tab', 'BusBusHeaderForMobile');
    await ticket(t, /AŞTİ/, 3);
  },
  tripsStay: async (t) => {
    await open(t);
    await t.tap('tab', 'HotelHotel');
    await ticket(t, /Mavi Koy/, 3);
  },
  tripsHeld: async (t) => {
    await open(t);
    await t.go('Reservations');
    await t.at('button', /IST/).first().click();
    await t.rest();
    await t.shot('list');
    await t.go('Travels', { reservations: true });
    await t.rest();
    await t.shot('chip');
  },
  tripsGuest: async (t) => {
    await t.open();
    await t.go('Travels');
    await t.shot('sign-in');
    await t.go('ReservationControl');
    await t.shot('search');
    const bookings = await t.context.request.get(new URL('/sandbox/bookings', t.page.url()).href);
    const { codes } = (await bookings.json()).find(({ kind }: { readonly kind: string }) => kind === 'flight');
    const fields = t.page.getByRole('textbox');
    await fields.first().fill(codes[0]);
    await fields.last().fill('Yılmaz');
    await t.tap('button', 'UserSearchReservation');
    await t.shot('found');
  },
};
