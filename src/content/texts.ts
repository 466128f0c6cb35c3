import type { Texts } from '@/core/dictionary';

/** Menu, campaigns, contact and help: Turkish, English, German. */
export const texts: Texts = {
  // Menu
  UserSignIn: ['Giriş yap', 'Sign in', 'Anmelden'],
  UserFillAccountInfo: [
    'Kullanıcı bilgilerinizi giriniz.',
    'Please enter your account info',
    'Bitte geben Sie Ihre Zugangsdaten ein.',
  ],
  UserMembershipTypeNormal: ['Lormo üyesi', 'Lormo member', 'Lormo-Mitglied'],
  UserMembershipTypeElite: ['Elite üye', 'Elite Member', 'Elite-Mitglied'],
  UserMembershipTypeElitePlus: ['Elite Plus üye', 'Elite Plus Member', 'Elite-Plus-Mitglied'],
  UserMembershipTypePremium: ['Premium üye', 'Premium Member', 'Premium-Mitglied'],
  UserMembershipTypePremiumPlus: ['Premium Plus üye', 'Premium Plus member', 'Premium-Plus-Mitglied'],
  MetadataNewFeature: ['Yeni', 'New', 'Neu'],
  UserFlightTicket: ['Uçak biletlerim', 'My flight tickets', 'Meine Flugtickets'],
  UserYourBookings: ['Biletlerim', 'My bookings', 'Meine Buchungen'],
  UserYourBookingsBus: ['Otobüs biletlerim', 'My bus tickets', 'Meine Bustickets'],
  UserYourBookingsHotel: ['Otel rezervasyonlarım', 'My stays', 'Meine Aufenthalte'],
  FlightFindFlights: ['Uçuş ara', 'Find flights', 'Flüge suchen'],
  MasterMap: ['Uçuş haritası', 'Flight map', 'Flugkarte'],

  // Campaigns
  CampaignGeneralAllCampaignsTitle: [
    'Tüm uçak bileti kampanyaları',
    'All Flight Deals and Offers',
    'Alle Flugangebote und Aktionen',
  ],
  CampaignGeneralAllCampaignsSubtitle: [
    'Sana en uygun fırsatı bul',
    'Find Great Flight Deals ',
    'Finden Sie das passende Angebot',
  ],
  CampaignGeneralCurrentCampaignsTitle: ['Güncel kampanyalar', 'Active Flight Deals', 'Aktuell'],
  CampaignGeneralOldCampaignsTitle: ['Geçmiş kampanyalar', 'Expired Deals', 'Abgelaufen'],
  MasterClickToCopy: ['Kopyalamak için dokun', 'Tap to copy', 'Zum Kopieren tippen'],
  MasterCopiedToClipboard: ['Kopyalandı', 'Copied', 'Kopiert'],

  // Contact form
  UserYourMessage: ['Mesajın', 'Your message', 'Ihre Nachricht'],
  UserMandatory: ['zorunlu', 'required', 'Pflichtfeld'],
  UserSubject: ['Konu', 'Subject', 'Thema'],
  MasterSend: ['Gönder', 'Send', 'Senden'],
  MasterFax: ['Faks', 'Fax', 'Fax'],
  MasterMapTitleMobile: ['Lormo', 'Lormo', 'Lormo'],
  MasterMapDescriptionMobile: ['Ucuz uçak bileti bul', 'Find Cheap Flights', 'Günstige Flüge finden'],

  // Help pages and story
  MetadataTitleFaq: ['Uçak Biletleri ile İlgili Sıkça Sorulan Sorular', 'Frequently Asked Questions', 'Häufige Fragen'],
  MasterLicences: ['Açık kaynak lisansları', 'Open source licences', 'Open-Source-Lizenzen'],
  MasterLicencesText: [
    'Bu uygulama aşağıdaki yazılım ve verilerle hazırlandı. Havalimanı listeleri kısaltıldı ve düzeltildi.',
    'This app is made with the software and data below. The lists of airports were shortened and corrected.',
    'Diese App nutzt die folgende Software und die folgenden Daten. Die Flughafenlisten wurden gekürzt und korrigiert.',
  ],
  MetadataTitleVisa: ['Vize hizmetleri', 'Visa services', 'Visaservice'],
  MasterStoryContinueMobile: ['Devam', 'Continue', 'Weiter'],
  CampaignNoneHere: ['Şu anda burada kampanya yok', 'No deals here right now', 'Hier gibt es derzeit keine Aktionen'],
  CheckinNotPossible: [
    'Bu uçuşun online check-in sayfasını açamıyoruz. Lütfen havayolunun sitesini kullan.',
    'We can’t open online check-in for this flight. Please use the airline’s website.',
    'Für diesen Flug können wir den Online-Check-in nicht öffnen. Bitte nutzen Sie die Website der Fluggesellschaft.',
  ],
  CheckinYourData: ['Sorulursa', 'If you’re asked', 'Bei Nachfrage'],
};
