/** Improved versions of the client's Turkish texts, sent as updates. */
export const betterTurkish = {
  MetadataTitleFaq: 'Sıkça sorulan sorular',
  UserSendInvitations: 'Davetiye gönder',
  UserConvertCCPointsButtonInMaster: 'Kredi kartı puanlarımı çevir',
  MasterFrequentlyAskedQuestions: 'Sıkça sorulan sorular',
  MetadataTitleAboutUs: 'Hakkımızda',
  FlightCampaignCodeValidation: 'Kampanya kodu',
  FlightCampaignCodeMissing: 'Lütfen kampanya kodunu gir.',
  FlightSamePlace: 'Kalkış ve varış aynı olamaz.',
  BaseCurrency_SAR: 'Suudi riyali',
  MasterOpenMessage: 'Git',
  UserLogInWithApple: 'Apple ile giriş yap',
  MetadataApplyVisa: 'Vize hizmetleri',
  SuccessCodeContactFormSent: 'Mesajın bize ulaştı. 24 saat içinde sana döneceğiz.',
  MasterChoose: 'Seç',
  MasterUpdateTitle: 'Güncelleme hazır',
  BaseWeekendOpportunitiesWrongDays: 'Dönüş günü gidişten sonra olmalı.',
  MainPageNewMemberText:
    'Uygulamamızı ilk kez indirip üye olanlara 20 TL hediye!\nÜye ol, 20 TL bir iş günü içinde hesabında.',
  UserFillAccountInfo: 'Üyelik bilgilerini gir.',
  PopupsAppRatingTitle: 'Uygulamamızı beğendin mi?',
  PopupsAppRatingMessage: 'Uygulama mağazasında bizi puanlamayı unutma.',
  UserPasswordFormNote: 'Lütfen tüm alanları eksiksiz ve doğru doldur.',
  OffersCheckPassengersAndFlights:
    'Seçtiğin yolcuların hepsinin bu uçuşlarda geçerli bileti yok. Lütfen seçimini kontrol et.',
  PaymentChooseSavedCard: 'Lütfen kayıtlı kartlarından birini seç.',
  PaymentWrongAmount: 'Bu tutar geçerli değil. Lütfen kontrol et.',
  PaymentPhoneInUse: 'Bu telefon numarası başka bir hesaba kayıtlı. Lütfen kontrol edip tekrar dene.',
  ErrorCodeAllUserAlreadyLoggedIn: 'Zaten giriş yaptın.',
  ErrorCodeAllSecurityHeaderEmptyError:
    'Güvenlik nedeniyle yeni bir şifre belirlemen gerekiyor. Lütfen “Şifreni mi unuttun?” bağlantısını kullan.',
  ErrorCodeAllSecurityHeaderSesssionTokenEmptyError: 'Güvenlikle ilgili bir sorun var. Lütfen tekrar dene.',
  ErrorCodeAllSessionInvalidAutomaticSearchError:
    'Oturumunun süresi doldu. Arama sonuçlarını senin için güncelliyoruz.',
} as const;
