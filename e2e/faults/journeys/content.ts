import { labels } from '../../labels';
import { type ExpectedFinding, type Journey, menu, see, seeSuccess, signIn, tap, type } from '../steps';

export const journeys: readonly Journey[] = [
  {
    name: 'language',
    steps: [
      ...signIn,
      ...menu('Türkçe', 'English', labels.apply),
      tap('Search flights'),
      see(/\d\d:\d\d/),
      see('Filter'),
    ],
  },
  {
    name: 'campaign code help',
    steps: [...signIn, ...menu('Kampanya kodu kullan'), tap('Kampanya kodu kullan'), see(/indirim/i)],
  },
  {
    name: 'contact',
    steps: [
      ...menu('İletişim'),
      type(/^E-posta/, 'deniz@example.com'),
      type(/^Mesajın/, 'Merhaba'),
      type(/^Konu/, 'Diğer'),
      tap('Gönder'),
      seeSuccess(/Mesajın bize ulaştı/),
    ],
  },
  { name: 'campaigns', steps: [...menu('Kampanyalar'), tap(/%10 indirim/), see(/LORMO10/)] },
  { name: 'partner campaign', steps: [...signIn, ...menu('Otopark indirimi')] },
];

export const expectedFindings: readonly ExpectedFinding[] = [
  // The page stays empty after the error message
  { what: 'an empty screen', call: /static\/content/, faultTypes: ['html', 'refused', 'session'] },
  // Without a list or dates, there are no current campaigns
  { what: 'can only be completed after a reload', call: /flight\/Campaigns/, faultTypes: ['null', 'type'] },
];
