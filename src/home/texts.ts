import type { Texts } from '@/core/dictionary';

/** Turkish, English, German. */
export const texts: Texts = {
  // Bottom bar
  MetadataNavigatorSearchMobile: ['Arama yap', 'Search', 'Suche'],
  MetadataNavigatorAccountMobile: ['Hesabım', 'Account', 'Konto'],
  MetadataNavigatorMenuMobile: ['Menü', 'Menu', 'Menü'],

  // Choosing a place
  LabelPlaceNotFound: ['Böyle bir yer bulamadık', 'We found no such place', 'Diesen Ort haben wir nicht gefunden'],
  LabelPlaceNotFoundText: [
    'Yazımı kontrol et ya da yakındaki bir şehri dene.',
    'Check the spelling or try a city nearby.',
    'Prüfen Sie die Schreibweise oder versuchen Sie eine Stadt in der Nähe.',
  ],

  // Flight form
  FlightOneWay: ['Tek yön', 'One way', 'Nur Hinreise'],
  FlightBusiness: ['Business', 'Business', 'Business'],
  FlightOnlyNonStopFlights: ['Sadece aktarmasız uçuşlar', 'Non-stop flights only', 'Nur Direktflüge'],
  FlightRefundable: ['Sadece iade edilebilir biletler', 'Refundable tickets only', 'Nur erstattbare Tickets'],
  FlightFlightSearchMobile: ['Uçuş ara', 'Search flights', 'Flüge suchen'],
  FlightSamePlace: [
    'Kalkış varış aynı olamaz',
    'Departure and arrival can’t be the same.',
    'Abreise- und Ankunftsort dürfen nicht gleich sein.',
  ],
  FlightCampaignCodeMissing: [
    'İndirim kodunu girmelisin.',
    'Please enter your campaign code.',
    'Bitte geben Sie Ihren Aktionscode ein.',
  ],
  FlightCampaignCodeValidation: ['İndirim Kupon Kodu ', 'Please fill campaign code', 'Aktionscode eingeben'],

  // Bus form
  MetadataTitleBusTripSearch: ['Otobüs ara', 'Search buses', 'Busse suchen'],
  BaseToday: ['Bugün', 'Today', 'Heute'],
  BaseTomorrow: ['Yarın', 'Tomorrow', 'Morgen'],

  // Hotel form
  HotelSearchPlaceHolder: ['Şehir, bölge ya da otel ara', 'City, region or hotel', 'Stadt, Region oder Hotel'],
  HotelFindHotels: ['Otel ara', 'Search hotels', 'Hotels suchen'],
  HotelSelectGuestCount: ['Kaç kişi kalacak?', 'Who’s staying?', 'Wie viele Gäste?'],
  HotelChildAgeText: ['Çocuğun yaşı', 'Child’s age', 'Kind (Alter)'],
  HotelPleaseIndicateChildrenAges: [
    'Lütfen her çocuğun yaşını seç.',
    'Please choose the age of each child.',
    'Bitte wählen Sie das Alter jedes Kindes.',
  ],
  HotelAddRoom: ['Oda ekle', 'Add room', 'Zimmer hinzufügen'],
  HotelRemoveRoom: ['Odayı kaldır', 'Remove room', 'Zimmer entfernen'],
  HotelSelect: ['Seç', 'Select', 'Wählen'],

  // Deals and features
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
  MetadataFeaturesCreditCardInstallment: ['Karta taksit', 'Pay in installments', 'In Raten zahlen'],
  MetadataFeaturesAirlineNumber: ['Yüzlerce havayolu', 'Hundreds of airlines', 'Hunderte Fluggesellschaften'],
  MetadataFeaturesOnlineCheckin: ['Online Check-in', 'Online Check-in', 'Online-Check-in'],
  MetadataFeaturesInviteFriends: ['Arkadaşlarını davet et', 'Invite your friends', 'Freunde einladen'],
};
