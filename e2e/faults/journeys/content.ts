import { type Agreed, type Journey, menu, says, see, signIn, tap, type } from '../steps';

export const journeys: readonly Journey[] = [
  {
    name: 'language',
    steps: [...signIn, ...menu('Türkçe', 'English', 'Uygula'), tap('Search flights'), see(/\d\d:\d\d/), see('Filter')],
  },
  {
    name: 'about the code',
    steps: [...signIn, ...menu('Kampanya kodu kullan'), tap('Kampanya kodu kullan'), see(/indirim/i)],
  },
  {
    name: 'contact',
    steps: [
      ...menu('İletişim'),
      type(/^E-posta/, 'deniz@example.com'),
      type(/^Mesajın/, 'Merhaba'),
      type('Konu', 'Diğer'),
      tap('Gönder'),
      says(/Mesajın bize ulaştı/),
    ],
  },
  { name: 'campaigns', steps: [...menu('Kampanyalar'), tap(/%10 indirim/), see(/LORMO10/)] },
  { name: 'partner campaign', steps: [...signIn, ...menu('Otopark indirimi')] },
];

export const agreed: readonly Agreed[] = [
  // After the message the page stays open and empty
  { what: 'a blank screen', call: /static\/content/, ways: ['html', 'refused', 'session'] },
];
