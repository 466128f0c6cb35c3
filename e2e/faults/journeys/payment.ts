import { type Journey, says, secret, see, signIn, tap, type } from '../steps';

const flight = /\d\d:\d\d - \d\d:\d\d/;
/** Ayşe, whose own data fill the form, on the page that pays. */
const reserved = [...signIn, tap('Uçuş ara'), tap(flight), tap('Ödemeye geç'), see('Ödeme Seçenekleri')];
const withoutInsurance = tap(/^Seyahat sigortası ekle/);
const card = [
  tap('Banka/Kredi/Maaş kartı ile öde'),
  secret('Kart numarası', '9792000000000011'),
  type('Kart üzerindeki ad soyad', 'Ayşe Yılmaz'),
  type('Son kullanma tarihi', '1230'),
  type('Güvenlik kodu (CVV)', '739'),
];
const paid = [tap('Ödemeyi yap'), tap('Onayla'), says('TEBRİKLER!')];

export const journeys: readonly Journey[] = [
  { name: 'flight paid', steps: [...reserved, withoutInsurance, ...card, ...paid] },
  {
    name: 'flight paid by points and a saved card',
    steps: [
      ...reserved,
      withoutInsurance,
      tap(/^PUANLA ÖDE/),
      type('Kullanılacak puan', '50'),
      tap('Puanları kullan'),
      tap(/^Bonus kartım/),
      ...paid,
    ],
  },
];
