import { type Agreed, home, type Journey, says, secret, see, signIn, tap, toSignIn, type } from '../steps';

const flight = /\d\d:\d\d - \d\d:\d\d/;
/** A member's own data fill the form. */
const reserved = [tap('Uçuş ara'), tap(flight), tap('Ödemeye geç'), see('Ödeme seçenekleri')];
/** He has no saved cards. */
export const signInAsMehmet = [
  ...toSignIn,
  type('E-posta', 'mehmet.demir@example.com'),
  secret('Şifre', 'Lormo2024'),
  tap('Giriş yap'),
  see(home),
];
const withoutInsurance = tap(/^Seyahat sigortası ekle/);
const card = [
  secret('Kart numarası', '9792000000000011'),
  type('Kart üzerindeki ad soyad', 'Ayşe Yılmaz'),
  type('Son kullanma tarihi', '1230'),
  type('Güvenlik kodu (CVV)', '739'),
];
const paid = [tap('Ödemeyi yap'), tap('Onayla'), says('Tebrikler!')];

export const journeys: readonly Journey[] = [
  { name: 'flight paid', steps: [...signInAsMehmet, ...reserved, ...card, ...paid] },
  {
    name: 'flight paid by points and a saved card',
    steps: [
      ...signIn,
      ...reserved,
      withoutInsurance,
      tap(/^Puanla öde/),
      type('Kullanılacak puan', '50'),
      tap('Puanları kullan'),
      tap(/^Bonus kartım/),
      ...paid,
    ],
  },
];

export const agreed: readonly Agreed[] = [
  // An insurance that couldn't be offered isn't ticked afterwards either, so the tap that unticks it ticks it
  { what: 'fails without a word', call: /QueryInsurance/, ways: ['lost', 'refused', 'html', 'session'] },
  // The page asks to stay until the purchase is complete, and says so when nobody knows after a minute
  { what: 'a spinner without end', call: /booking\/checkout/, ways: ['dead'] },
];
