import { home, type Journey, menu, says, secret, see, signIn, tap, type } from '../steps';

export const journeys: readonly Journey[] = [
  { name: 'sign in', steps: [...signIn, ...menu(), says(/Ayşe Yılmaz/)] },
  {
    name: 'sign up',
    steps: [
      tap('Hesabım'),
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
  { name: 'sign out', steps: [...signIn, ...menu('Çıkış Yap'), see(/^Giriş Yap/)] },
];
