import type { Texts } from '@/core/dictionary';

/** Texts of the deals in the gallery: Turkish, English, German. */
export const texts: Texts = {
  MainPageExploreLormo: ['Lormo ile keşfet', 'Explore with Lormo', 'Entdecken mit Lormo'],
  MainPageExploreTheWorldTitle: [
    'Sana yakın, bütçene uygun uçuşlar',
    'Great-value flights from near you',
    'Günstige Flüge aus Ihrer Nähe',
  ],
  MainPageExploreCampaigns: ['Kampanyaları keşfet', 'Explore our campaigns', 'Aktionen entdecken'],
  MainPageAnnouncementsTitleDescription: [
    'Fırsatlar bitmeden yerini ayırt',
    'Book before the deals are gone',
    'Buchen Sie, solange die Angebote gelten',
  ],
  MainPageLastDay: ['Son gün', 'Last Day', 'Letzter Tag'],
  MainPageMembershipTitleHeaderOne: ['Lormo’ya üye ol,', 'Join Lormo', 'Werden Sie Lormo-Mitglied'],
  MainPageMembershipTitleHeaderTwo: [
    'her yolculukta puan kazan',
    'and earn points on every trip',
    'und sammeln Sie auf jeder Reise Punkte',
  ],
  MainPageSignUpNowButtonText: ['Hemen üye ol', 'Sign up now', 'Jetzt registrieren'],
  MainPageTursabIataMembership: [
    'TÜRSAB ve IATA üyesiyiz',
    'Member of TÜRSAB and IATA',
    'Mitglied von TÜRSAB und IATA',
  ],
  FlightFlightFromWhere: ['Nereye gitmek istersin?', 'Where would you like to go?', 'Wohin möchten Sie reisen?'],
  MasterMenuLowercase: ['menü', 'menu', 'Menü'],
  MetadataFeaturesFreeTicket: ['Puanlarınla ücretsiz uç', 'Fly free with points', 'Mit Punkten gratis fliegen'],
  MetadataFeaturesConvertCreditCardPoint: [
    'Kart puanını Lormo Puan’a çevir',
    'Turn card points into Lormo Points',
    'Kartenpunkte in Lormo-Punkte umwandeln',
  ],
  MetadataFeaturesOnlineReissueRefund: [
    'Online değişiklik ve iade',
    'Change and refund online',
    'Online umbuchen und stornieren',
  ],
  MetadataFeaturesRefundService: ['Ücretsiz iptal', 'Free cancellation', 'Kostenlos stornieren'],
  MetadataFeaturesCreditCardInstallment: ['Karta taksit', 'Pay in instalments', 'In Raten zahlen'],
  MetadataFeaturesAirlineNumber: ['Yüzlerce havayolu', 'Hundreds of airlines', 'Hunderte Fluggesellschaften'],
  MetadataFeaturesOnlineCheckin: ['Online check-in', 'Online Check-in', 'Online-Check-in'],
  MetadataFeaturesInviteFriends: ['Arkadaşlarını davet et', 'Invite your friends', 'Freunde einladen'],
  BaseWeekendOpportunities: ['Hafta sonu fırsatları', 'Weekend deals', 'Wochenendangebote'],
  BaseWeekendOpportunitiesDesc1: ['Hafta sonu nereye?', 'Where to this weekend?', 'Wohin am Wochenende?'],
  BaseWeekendOpportunitiesDesc2: [
    'En uygun hafta sonu uçuşlarını gör',
    'See the best weekend fares',
    'Die besten Preise fürs Wochenende',
  ],
  BaseWeekendOpportunitiesDontMiss: [
    'Bu hafta sonlarını kaçırma',
    'Weekends not to miss',
    'Diese Wochenenden sollten Sie nicht verpassen',
  ],
  BaseWeekendOpportunitiesWrongDays: [
    'Uygun bir gün aralığı girmelisin!',
    'Please return on a later day than you leave.',
    'Bitte wählen Sie für die Rückreise einen späteren Tag als für die Hinreise.',
  ],
  BaseWeekendOpportunitiesCopilotText: [
    'Hafta sonu kaçamağı için en uygun uçuşları burada bulursun.',
    'Find the best fares for a weekend away here.',
    'Hier finden Sie die günstigsten Flüge für Ihr Wochenende.',
  ],
  MainPageNewMemberTitle: ['Lormo App’te yeni misin? ', 'New to the Lormo app?', 'Neu in der Lormo-App?'],
  MainPageNewMemberText: [
    'Uygulamamızı ilk defa indirip yeni üye olanlara 20 TL hediye ediyoruz !\nÜye ol, hesabına 1 iş gününde 20 TL yüklensin :)',
    'Download our app for the first time, join as a new member and get 20 TL from us!\nSign up and 20 TL is in your account within 1 working day :)',
    'Wer unsere App zum ersten Mal lädt und neu Mitglied wird, bekommt von uns 20 TL geschenkt!\nRegistrieren Sie sich, und die 20 TL sind in 1 Werktag auf Ihrem Konto :)',
  ],
};
