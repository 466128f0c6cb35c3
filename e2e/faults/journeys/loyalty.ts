import { type ExpectedFinding, type Journey, menu, see, seeSuccess, signIn, tap, type, typeCard } from '../steps';

export const journeys: readonly Journey[] = [
  {
    name: 'points of a new card',
    steps: [
      ...signIn,
      ...menu('Puan işlemlerim', 'Kredi kartı puanlarımı çevir'),
      tap('Yeni kart sorgula'),
      ...typeCard('9792000000000011'),
      tap('Puan sorgula'),
      type('Çevirmek istediğin puan', '5'),
      tap('Çevir'),
      tap('Onayla'),
      seeSuccess('İşlemin başarıyla tamamlandı!'),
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
      seeSuccess('İşlemin başarıyla tamamlandı!'),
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
      seeSuccess(/Davetiyelerin gönderildi/),
    ],
  },
];

const invited = /sendInvitation/;
export const expectedFindings: readonly ExpectedFinding[] = [
  // The address has moved from its field into the list below
  {
    what: 'typed text is lost',
    call: invited,
    faultTypes: ['dead', 'lost', 'html', 'empty', 'null', 'type', 'refused', 'session'],
  },
  // The friend was invited already, and a message says so
  { what: 'can only be completed after a reload', call: invited, faultTypes: ['lost', 'empty', 'null'] },
  // An empty response means no saved cards, so there is nothing to choose
  { what: 'fails without a message', call: /getUserUserCreditCards/, faultTypes: ['empty'] },
];
