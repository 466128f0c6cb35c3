/*
 * Describes what a user does with an account, from signing in to closing it, as plain lists of
 * steps. Nothing runs here: `attempt` plays one journey at a time, first undisturbed or with a
 * fault in one call, and compares what appears with the `see` steps. The second list names
 * findings that are accepted for certain calls and fault types.
 */
import { labels } from '../../labels';
import {
  type ExpectedFinding,
  home,
  type Journey,
  menu,
  secret,
  see,
  seeSuccess,
  signIn,
  tap,
  toSignIn,
  type,
} from '../steps';

/**
 * Begins with the sign-in, so each journey built on it can run alone. Spreading copies only
 * references, so the step objects are shared and must not be changed.
 */
const account = [...signIn, ...menu('Hesap bilgilerim', 'Profilim')];

/**
 * `attempt` puts opening the page and seeing the home screen in front, so the first step here has
 * index 2. Keep typed fields directly before their tap: a retry walks back over them to find one
 * that lost its text. In "forgotten password" the tap at index 5 leads back to the e-mail field at
 * 4.
 */
export const journeys: readonly Journey[] = [
  { name: 'sign in', steps: [...signIn, ...menu(), seeSuccess(/Ayşe Yılmaz/)] },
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
      seeSuccess(/Deniz Ak/),
    ],
  },
  {
    name: 'forgotten password',
    steps: [
      tap('Hesabım'),
      tap('Şifreni mi unuttun?'),
      type('E-posta', 'zeynep.kaya@example.com'),
      tap('Bağlantıyı gönder'),
      seeSuccess(/gönderdik/),
      tap(labels.ok),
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
      seeSuccess('Bilgilerin güncellendi.'),
      tap(labels.ok),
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
      seeSuccess('Şifren değiştirildi.'),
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
      seeSuccess('Ev adresin güncellendi.'),
      tap(labels.ok),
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
      seeSuccess('Fatura adresin güncellendi.'),
    ],
  },
  {
    name: 'offers by e-mail',
    steps: [...account, tap(/^Kampanya ve fırsatları/), tap('Güncelle'), seeSuccess('Tercihin kaydedildi.')],
  },
  {
    name: 'closing the account',
    steps: [
      ...account,
      secret('Mevcut şifre', 'Lormo2024'),
      tap('Hesabımı kapat'),
      tap(labels.yes),
      seeSuccess(/Hesabın kapatıldı/),
      tap(labels.ok),
      see(home),
    ],
  },
  { name: 'sign out', steps: [...signIn, ...menu('Çıkış yap'), see(/^Giriş yap/)] },
];
/**
 * An entry applies only if `call` matches the name of the disturbed call and `faultTypes` contains
 * the fault's type, so a run without a fault accepts none. `what` repeats the wording of a note in
 * `attempt` and has to change along with it.
 */
export const expectedFindings: readonly ExpectedFinding[] = [
  // The following sign-in with the new password confirms the change
  { what: 'claims a success that the server has not confirmed', call: /updateUserPassword/, faultTypes: ['lost'] },
  // Without a readable name, the menu shows the e-mail address
  { what: 'can only be completed after a reload', call: /userDetail/, faultTypes: ['type'] },
  // The following sign-in confirms the new account
  { what: 'claims a success that the server has not confirmed', call: /B2CSignUp/, faultTypes: ['lost'] },
];
