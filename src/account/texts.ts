import type { Texts } from '@/core/dictionary';

/** Turkish, English, German. */
export const texts: Texts = {
  // Sign-in and sign-up. The title must be two words: a page splits it
  MasterWelcomeToLormoCom: ['Hoş geldin!', 'Welcome aboard!', 'Herzlich willkommen!'],
  UserRegisterCCNote: [
    'Üyeler her yolculukta puan kazanır, özel fırsatlardan yararlanır.',
    'Members earn points on every trip and get special offers.',
    'Mitglieder sammeln auf jeder Reise Punkte und erhalten persönliche Angebote.',
  ],
  UserPassword: ['Şifre', 'Password', 'Passwort'],
  UserPasswordConfirmation: ['Şifre tekrar', 'Repeat password', 'Passwort wiederholen'],
  UserForgotPassword: ['Şifreni mi unuttun?', 'Forgot your password?', 'Passwort vergessen?'],
  MasterOr: ['ya da', 'or', 'oder'],
  UserLogInWithApple: ['Apple ile Giriş yap', 'Sign in with Apple', 'Mit Apple anmelden'],
  UserLogInWithGoogle: ['Google ile devam et', 'Continue with Google', 'Weiter mit Google'],
  UserSignInNotLasting: [
    'Bu adresin güvenli bağlantısı (https) yok: sayfayı kapatınca ya da yenileyince oturumun kapanır.',
    'This address has no secure connection (https): you’ll be signed out when you close or reload the page.',
    'Diese Adresse hat keine sichere Verbindung (https): Beim Schließen oder Neuladen der Seite werden Sie abgemeldet.',
  ],
  UserNotSignedYet: ['Henüz üye değil misin?', 'Not a member yet?', 'Noch kein Mitglied?'],
  UserAlreadyRegistered: ['Zaten üye misin?', 'Already a member?', 'Schon Mitglied?'],
  // Text / link to the privacy policy / text / link to the terms of service / text
  UserRegisterSubtitleMobile: [
    '/Gizlilik politikasını/ ve /kullanım koşullarını/ okudum, kabul ediyorum.',
    'I accept the /privacy policy/ and the /terms of service/.',
    'Ich habe die /Datenschutzerklärung/ gelesen und akzeptiere die /Nutzungsbedingungen/.',
  ],
  MasterResetPasswordDescription: [
    'E-postanı yaz, şifreni yenilemen için sana bir bağlantı gönderelim.',
    'Enter your e-mail and we’ll send you a link to set a new password.',
    'Geben Sie Ihre E-Mail-Adresse ein. Wir senden Ihnen einen Link, um ein neues Passwort festzulegen.',
  ],
  UserResetPassword: ['Bağlantıyı gönder', 'Send the link', 'Link senden'],

  // Account page
  UserChangePasswordTitle: ['Şifre', 'Password', 'Passwort'],
  UserChangePassword: ['Şifreni değiştir', 'Change password', 'Passwort ändern'],
  UserHomeAddress: ['Ev adresi', 'Home address', 'Privatadresse'],
  PaymentInvoiceHeader: ['Fatura adresi', 'Billing address', 'Rechnungsadresse'],
  MasterTitleProfile: ['Profil', 'Profile', 'Profil'],
  MetadataTitleProfile: ['Profilim', 'My profile', 'Mein Profil'],
  UserPhoneVerified: ['Numaran onaylı', 'Your number is verified', 'Ihre Nummer ist bestätigt'],
  UserVerifyPhone: ['Numaramı onayla', 'Verify my number', 'Nummer bestätigen'],
  UserOnlyTurkishPhones: [
    'Yalnızca Türkiye numaraları onaylanabilir.',
    'Only Turkish numbers can be verified.',
    'Nur türkische Nummern können bestätigt werden.',
  ],
  UserPasswordFormNote: [
    'Lütfen bilgilerinizi eksiksiz ve doğru olarak giriniz',
    'Please fill in all fields correctly.',
    'Bitte füllen Sie alle Felder richtig aus.',
  ],
  UserSavePreferences: ['Kaydet', 'Save', 'Speichern'],
  UserCurrentPassword: ['Mevcut şifre', 'Current password', 'Aktuelles Passwort'],
  UserNewPassword: ['Yeni şifre', 'New password', 'Neues Passwort'],
  UserNewPasswordConfirm: ['Yeni şifre tekrar', 'Repeat new password', 'Neues Passwort wiederholen'],
  UserCommunicationPreferences: ['İletişim tercihleri', 'Communication preferences', 'E-Mail-Einstellungen'],
  UserMailingPreferenceUpdated: [
    'Tercihin kaydedildi.',
    'Your preference has been saved.',
    'Ihre Einstellung wurde gespeichert.',
  ],
  UserCancelAccount: ['Hesabı kapat', 'Close account', 'Konto schließen'],
  UserAccountDeactivate: [
    'Hesabını kapatmak istediğinden emin misin?',
    'Are you sure you want to close your account?',
    'Möchten Sie Ihr Konto wirklich schließen?',
  ],
  UserAccountDeactivateWarning: [
    'Puanların ve kayıtlı kartların silinir. Bu işlem geri alınamaz; biletlerin geçerli kalır.',
    'Your points and saved cards will be deleted. This can’t be undone; your tickets stay valid.',
    'Ihre Punkte und gespeicherten Karten werden gelöscht. Das lässt sich nicht rückgängig machen; Ihre Tickets bleiben gültig.',
  ],
  MasterDeactivateAccount: ['Hesabımı kapat', 'Close my account', 'Konto schließen'],
  UserAccountDeactivated: [
    'Hesabın kapatıldı. Seni yeniden görmek dileğiyle.',
    'Your account has been closed. We hope to see you again.',
    'Ihr Konto wurde geschlossen. Wir würden uns freuen, Sie wiederzusehen.',
  ],

  // Addresses
  FlightSearch: ['Ara', 'Search', 'Suchen'],
  UserAddressInformation: ['Ev adresim', 'Home address', 'Privatadresse'],
  UserWorkAddress: ['Fatura adresim', 'Billing address', 'Rechnungsadresse'],
  UserAddresses: ['Adres', 'Address', 'Straße und Hausnummer'],
  MasterCity: ['Şehir', 'City', 'Stadt'],
  MasterPostalCode: ['Posta kodu', 'Postcode', 'Postleitzahl'],
  MasterCountry: ['Ülke', 'Country', 'Land'],
  PaymentInvoiceCompany: ['Ad soyad ya da şirket adı', 'Full name or company', 'Name oder Firma'],
  PaymentInvoiceAddressDetails: ['Adres', 'Address', 'Adresse'],
  PaymentInvoiceTaxOffice: ['Vergi dairesi', 'Tax office', 'Finanzamt'],
  PaymentInvoiceTaxNo: ['Vergi numarası', 'Tax number', 'Steuernummer'],
  PaymentInvoiceValidationNote: [
    'Lütfen * ile işaretli tüm alanları doldur.',
    'Please fill in every field marked with *.',
    'Bitte füllen Sie alle mit * markierten Felder aus.',
  ],
  PaymentInvoiceValidationNoteTR: [
    'Vergi numarası 10, T.C. kimlik numarası 11 haneli olmalı ve yalnızca rakam içermeli.',
    'Enter a 10-digit tax number or an 11-digit Turkish ID number, digits only.',
    'Geben Sie eine 10-stellige Steuernummer oder eine 11-stellige türkische ID-Nummer ein, nur Ziffern.',
  ],
};
