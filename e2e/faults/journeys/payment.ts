import { labels } from '../../labels';
import {
  type ExpectedFinding,
  home,
  type Journey,
  secret,
  see,
  seeSuccess,
  signIn,
  tap,
  toSignIn,
  type,
  typeCard,
} from '../steps';

const flight = /\d\d:\d\d - \d\d:\d\d/;
/** The profile fills in the form. */
const reserved = [tap(labels.searchFlights), tap(flight), tap(labels.goToPayment), see('Ödeme seçenekleri')];
/** A member without saved cards. */
export const signInAsMehmet = [
  ...toSignIn,
  type('E-posta', 'mehmet.demir@example.com'),
  secret('Şifre', 'Lormo2024'),
  tap(labels.signIn),
  see(home),
];
const withoutInsurance = tap(/^Seyahat sigortası ekle/);
const paid = [tap(labels.pay), tap('Onayla'), seeSuccess('Tebrikler!')];

export const journeys: readonly Journey[] = [
  { name: 'flight paid', steps: [...signInAsMehmet, ...reserved, ...typeCard('9792000000000011'), ...paid] },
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

export const expectedFindings: readonly ExpectedFinding[] = [
  // Without a quote the insurance stays unticked, so the tap that should remove it adds it
  { what: 'fails without a message', call: /QueryInsurance/, faultTypes: ['lost', 'refused', 'html', 'session'] },
  // The page loads the basket, waits for the purchase and shows a message after a minute
  { what: 'an endless loading indicator', call: /flight\/booking\/(getBasket|checkout)/, faultTypes: ['dead'] },
];
