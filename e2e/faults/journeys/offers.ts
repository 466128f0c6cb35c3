import { labels } from '../../labels';
import { type ExpectedFinding, type Journey, see, seeSuccess, tap, typeCard } from '../steps';
import { trips } from './trips';

const flight = (place: RegExp, operation: string) => [...trips, tap(place), tap(operation)];

export const journeys: readonly Journey[] = [
  {
    name: 'refund requested',
    steps: [
      ...flight(/Trabzon/, 'İptal ve iade'),
      tap(/^Ayşe/),
      tap(labels.continue),
      tap(/^Gidiş/),
      tap(labels.continue),
      tap('Teklif al'),
      seeSuccess('Talebin alındı'),
    ],
  },
  {
    name: 'refund accepted',
    steps: [...flight(/Dalaman/, 'İptal ve iade'), tap('Onayla'), tap(labels.yes), seeSuccess('Teklif kabul edildi')],
  },
  {
    name: 'bus cancelled',
    steps: [
      ...trips,
      tap('Otobüs'),
      tap(/AŞTİ/),
      tap('İptal ve iade'),
      tap(/^Ayşe/),
      tap(labels.continue),
      tap(labels.yes),
      seeSuccess(/^Biletin iptal edildi/),
    ],
  },
  {
    name: 'stay cancelled',
    steps: [
      ...trips,
      tap('Otel'),
      tap(/Mavi Koy/),
      tap('İptal ve iade'),
      tap(labels.continue),
      tap(labels.yes),
      seeSuccess(/^Konaklaman iptal edildi/),
    ],
  },
  {
    name: 'change requested',
    steps: [
      ...flight(/Ankara/, 'Bilet değişikliği'),
      tap(/^Ayşe/),
      tap(labels.continue),
      tap(/^Gidiş \d/),
      tap(labels.continue),
      tap(/\d\d:\d\d - \d\d:\d\d/),
      tap('Değişiklik teklifi al'),
      seeSuccess('Talebin alındı'),
    ],
  },
  {
    name: 'change paid',
    steps: [
      ...trips,
      tap('Değişen'),
      tap(/Kayseri/),
      tap('Bilet değişikliği'),
      tap('Öde'),
      ...typeCard(),
      tap('Öde'),
      tap('Onayla'),
      seeSuccess('Ödemen başarıyla alındı.'),
      tap(labels.ok),
      see('Seyahatlerim'),
    ],
  },
];
export const expectedFindings: readonly ExpectedFinding[] = [
  // Already paid: paying again completes the change without the bank page that the journey expects
  {
    what: 'can only be completed after a reload',
    call: /ReissueOfferCheckout/,
    faultTypes: ['refused', 'html', 'session'],
  },
  // A message refers to the trips, which show that the change is in progress
  { what: 'an endless loading indicator', call: /ReissueOfferCheckout/, faultTypes: ['dead'] },
  { what: 'can only be completed after a reload', call: /ReissueOfferCheckout/, faultTypes: ['dead'] },
];
