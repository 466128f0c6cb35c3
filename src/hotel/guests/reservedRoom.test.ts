import { ContactModel, IdentityModel } from '@/basket/travellers/traveller';
import { Customer, getAge, ReservedRoom } from './reservedRoom';

const contact = ContactModel({ email: ' ada@example.com ', phone: '532 123 45 67', countryCode: 'TR' });
const reservationGuests = {
  ages: [undefined, undefined, 7],
  guests: [
    IdentityModel({ name: 'Ada', surname: 'Işık', gender: 1, birthDate: '1990-05-17' }),
    IdentityModel({ name: 'Can', surname: 'Işık', gender: 0, birthDate: '1988-01-02' }),
    IdentityModel({ name: 'Ege', surname: 'Işık', birthDate: '2019-03-04' }),
  ],
  contact,
};

test('sends adults with their titles and children with the age from the search', () => {
  expect(Customer(reservationGuests)).toEqual({
    CustomerName: 'Ada',
    CustomerSurname: 'Işık',
    PhoneCode: '+90',
    PhoneNumber: '532 123 45 67',
    PaxTitle: 'Mrs',
    Email: 'ada@example.com',
    Country: 'TR',
    BirthDate: '17/05/1990',
  });
  const adult = { Surname: 'Işık', IsRequired: true };
  expect(ReservedRoom({ ...reservationGuests, bedKey: 'twin', note: 'Quiet room' }, 'key')).toEqual({
    PriceKey: { Key: 'key', UnitOfRoom: 1 },
    Guests: [
      { ...adult, Name: 'Ada', PaxTitle: 'Mrs', Gender: 1, BirthDate: '17/05/1990', Age: getAge('1990-05-17') },
      { ...adult, Name: 'Can', PaxTitle: 'Mr', Gender: 0, BirthDate: '02/01/1988', Age: getAge('1988-01-02') },
      { Name: 'Ege', Surname: 'Işık', Age: 7, BirthDate: '04/03/2019', IsRequired: true },
    ],
    BedKey: 'twin',
    CustomerNote: 'Quiet room',
  });
});

test.each([
  ['1990-05-17', '2026-05-16', 35],
  ['1990-05-17', '2026-05-17', 36],
])('born %s, age on %s: %d', (born, now, age) => expect(getAge(born, now)).toBe(age));
