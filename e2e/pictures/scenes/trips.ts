import type { Scenes, Visitor } from '../visitor';

const open = async (t: Visitor) => {
  await t.open();
  await t.signIn();
  // Avoids the rating popup
  await t.page.evaluate(() => void lormo!.store.dispatch(lormo!.userActions.setAppRate({ actionType: 2 })));
  await t.go('Travels');
};
const ticket = async (t: Visitor, name: RegExp, pages: number) => {
  await t.tap('button', name);
  await t.takePicture('card');
  await t.tap('button', 'FlightDetails');
  await t.rest();
  await t.learn();
  for (let page = 1; page <= pages; page++) {
    await t.takePicture(`page-${page}`);
    await t.scroll(600);
  }
};

export const scenes: Scenes = {
  tripsFlight: async (t) => {
    await open(t);
    await t.takePicture('list');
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
    await t.takePicture('list');
    await t.go('Travels', { reservations: true });
    await t.rest();
    await t.takePicture('chip');
  },
  tripsGuest: async (t) => {
    await t.open();
    await t.go('Travels');
    await t.takePicture('sign-in');
    await t.go('ReservationControl');
    await t.takePicture('search');
    const bookings = await t.context.request.get(new URL('/sandbox/bookings', t.page.url()).href);
    const { codes } = (await bookings.json()).find(({ kind }: { readonly kind: string }) => kind === 'flight');
    const fields = t.page.getByRole('textbox');
    await fields.first().fill(codes[0]);
    await fields.last().fill('Yılmaz');
    await t.tap('button', 'UserSearchReservation');
    await t.takePicture('found');
  },
};
