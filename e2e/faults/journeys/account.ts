import { type Agreed, home, type Journey, menu, says, secret, see, signIn, tap, toSignIn, type } from '../steps';

const account = [...signIn, ...menu('Hesap bilgilerim', 'Profilim')];

export const journeys: readonly Journey[] = [
  { name: 'sign in', steps: [...signIn, ...menu(), says(/Ayşe Yılmaz/)] },
  {
    name: 'sign up',
    steps: [
      ...toSignIn,
      tap('Üye ol'),
      type('Ad', 'Deniz'),
      type('Soyad', 'Ak'),
      type('E-posta', 'deniz.ak@example.com'),
      secret('Şifre', 'gizli-söz'),
      secret('Şifre tekrar', 'gizli-söz'),
      tap('Üye ol'),
      see(home),
      ...menu(),
      says(/Deniz Ak/),
    ],
  },
  {
    name: 'forgotten password',
    steps: [
      tap('Hesabım'),
      tap('Şifreni mi unuttun?'),
      type('E-posta', 'zeynep.kaya@example.com'),
      tap('Bağlantıyı gönder'),
      says(/gönderdik/),
      tap('Tamam'),
      see('Şifreni mi unuttun?'),
    ],
  },
  {
    name: 'profile',
    steps: [
      ...account,
      type('Ad', 'Ayşe Nur'),
      type('Cep telefonu', '5551112233'),
      tap('Kaydet'),
      says('Bilgilerin güncellendi.'),
      tap('Tamam'),
      see('Numaramı onayla'),
    ],
  },
  {
    name: 'password',
    steps: [
      ...account,
      tap('Şifreni değiştir'),
      secret('Mevcut şifre', 'Lormo2024'),
      secret('Yeni şifre', 'Yeni-söz25'),
      secret('Yeni şifre tekrar', 'Yeni-söz25'),
      tap('Güncelle'),
      says('Şifren değiştirildi.'),
    ],
  },
  {
    name: 'home address',
    steps: [
      ...account,
      tap('Ev adresi'),
      type('Şehir', 'İzmir'),
      type('Posta kodu', '35220'),
      tap('Onayla'),
      says('Ev adresin güncellendi.'),
      tap('Tamam'),
      see('Fatura adresi'),
    ],
  },
  {
    name: 'invoice address',
    steps: [
      ...account,
      tap('Fatura adresi'),
      type('Ad soyad ya da şirket adı*', 'Ayşe Yılmaz'),
      type('Vergi numarası*', '10000000146'),
      tap('Onayla'),
      says('Fatura adresin güncellendi.'),
    ],
  },
  {
    name: 'offers by e-mail',
    steps: [...account, tap(/^Kampanya ve fırsatları/), tap('Güncelle'), says('Tercihin kaydedildi.')],
  },
  {
    name: 'closing the account',
    steps: [
      ...account,
      secret('Mevcut şifre', 'Lormo2024'),
      tap('Hesabımı kapat'),
      tap('Evet'),
      says(/Hesabın kapatıldı/),
      tap('Tamam'),
      see(home),
    ],
  },
  { name: 'sign out', steps: [...signIn, ...menu('Çıkış yap'), see(/^Giriş yap/)] },
];
export const agreed: readonly Agreed[] = [
  // The sign-in with the new password, which follows, shows that it was changed
  { what: 'claims a success that the server has not confirmed', call: /updateUserPassword/, ways: ['lost'] },
  // So does the one that opens the account which a lost answer had told of
  { what: 'claims a success that the server has not confirmed', call: /B2CSignUp/, ways: ['lost'] },
];
