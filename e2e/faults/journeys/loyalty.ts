import { type Agreed, type Journey, menu, says, secret, see, signIn, tap, type } from '../steps';

export const journeys: readonly Journey[] = [
  {
    name: 'points of a new card',
    steps: [
      ...signIn,
      ...menu('Puan işlemlerim', 'Kredi kartı puanlarımı çevir'),
      tap('Yeni kart sorgula'),
      secret('Kart numarası', '9792000000000011'),
      type('Kart üzerindeki ad soyad', 'Ayşe Yılmaz'),
      type('Son kullanma tarihi', '1230'),
      type('Güvenlik kodu (CVV)', '739'),
      tap('Puan sorgula'),
      type('Çevirmek istediğin puan', '5'),
      tap('Çevir'),
      tap('Onayla'),
      says('İşlemin başarıyla tamamlandı!'),
    ],
  },
  {
    name: 'points of a saved card',
    steps: [
      ...signIn,
      ...menu('Puan işlemlerim', 'Kredi kartı puanlarımı çevir'),
      tap(/^Bonus kartım/),
      tap('Puan sorgula'),
      type('Çevirmek istediğin puan', '5'),
      tap('Çevir'),
      says('İşlemin başarıyla tamamlandı!'),
    ],
  },
  {
    name: 'point history',
    steps: [...signIn, ...menu('Puan işlemlerim', 'Puan detaylarım'), see(/Alışverişinden kazandın/)],
  },
  {
    name: 'invitations',
    steps: [
      ...signIn,
      ...menu('Hesap bilgilerim', 'Davetiye gönder'),
      type('Arkadaşlarının e-posta adresleri', 'ece@example.com'),
      tap('Davetiye gönder'),
      says(/Davetiyelerin gönderildi/),
    ],
  },
];

const invited = /sendInvitation/;
export const agreed: readonly Agreed[] = [
  // The address has moved from its field into the list below
  { what: 'what was typed is gone', call: invited, ways: ['dead', 'lost', 'html', 'empty', 'refused', 'session'] },
  // The friend has been invited, and isn't a second time: that is said
  { what: 'can’t be completed without a reload', call: invited, ways: ['lost', 'empty'] },
  // An empty answer means no saved cards: there is nothing to choose between
  { what: 'fails without a word', call: /getUserUserCreditCards/, ways: ['empty'] },
];
