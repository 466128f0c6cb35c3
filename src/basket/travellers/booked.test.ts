import { getBookedContact, getBookedTravellers } from './booked';

const ada = {
  Id: 1,
  FirstName: 'Ada',
  LastName: 'Kaya',
  Type: 0,
  Gender: 1,
  CitizenNo: '10000000146',
  BirthDate: '1990-05-17T00:00:00',
  PassportNo: 'U1',
  PassportValidDate: '2030-05-01T00:00:00',
};
const jan = {
  Id: 2,
  FirstName: 'Jan',
  LastName: 'Wolf',
  CitizenNo: '00000000000',
  PassportValidDate: '2036-12-31T00:00:00',
};
const basket = {
  passengers: [ada, jan],
  showUpdatePassportSections: true,
  products: [
    { Tickets: [{ PassengerId: 1, TicketNumber: 'A' }, { PassengerId: 2 }] },
    { Tickets: [{ PassengerId: 1, TicketNumber: 'B' }] },
    { Tickets: [{ PassengerId: 1, TicketNumber: 'B' }] },
  ],
};

test.each([
  ['reserve', ['17.05.1990', 'U1 01.05.2030', undefined], [undefined, undefined, undefined]],
  ['paid', ['17.05.1990', 'U1 01.05.2030', ['A', 'B']], [undefined, '00000000000 UserIndefinite', []]],
  ['ticket', ['17.05.1990', 'U1 01.05.2030', ['A', 'B']], [undefined, '00000000000 UserIndefinite', []]],
  ['bus', [undefined, 'U1 01.05.2030', ['A', 'B']], [undefined, '00000000000 31.12.2036', []]],
] as const)('%s: shows the travellers', (page, first, second) => {
  const travellers = getBookedTravellers(basket, page, (key) => key).map(
    ({ birthDate, passport, tickets, identity }) => ({
      identity,
      lines: [
        birthDate || undefined,
        passport && `${passport.number} ${passport.validUntil}`,
        tickets?.map(({ number }) => number),
      ],
    }),
  );
  expect(travellers).toEqual([
    { identity: '10000000146', lines: first },
    { identity: '', lines: second },
  ]);
});

test('shows the status of inactive tickets, unless a reissue keeps the number', () => {
  const ticket = (PassengerId: number, TicketNumber: string, TicketStatus: string) => ({
    PassengerId,
    TicketNumber,
    TicketStatus,
  });
  const products = [
    { Tickets: [ticket(1, 'A', 'BookingToReissue'), ticket(2, 'B', 'Refunded'), ticket(1, 'C', 'Booking')] },
    { Tickets: [ticket(1, 'A', 'Reissue')] },
  ];
  const [first, second] = getBookedTravellers({ ...basket, products }, 'ticket', (key) => key);
  expect([first!.tickets, second!.tickets]).toEqual([
    [{ number: 'A' }, { number: 'C' }],
    [{ number: 'B', status: 'ShoppingStatusRefunded' }],
  ]);
});

test('uses the last passenger marked as contact', () => {
  const contact = (Email: string, MobilePhoneNumber: string) => ({ IsContact: true, Email, MobilePhoneNumber });
  const passengers = [contact('a@b.de', '1'), contact('abcdefghijklmnopqrst@b.de', '0090-532-1'), { Email: 'x' }];
  expect(getBookedContact(passengers)).toEqual({ phoneNumber: '+90 532-1', email: 'abcdefghijklmnopqrst...' });
  expect(getBookedContact([{ Email: 'x' }])).toEqual({ phoneNumber: '', email: '' });
});
