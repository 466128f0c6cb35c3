import type { Texts } from '@/core/dictionary';

/** Menu, campaigns, contact and help: Turkish, English, German. */
export const texts: Texts = {
  // Menu
  UserSignIn: ['Giriş Yap', 'Sign In', 'Anmelden'],
  UserFillAccountInfo: [
    'Kullanıcı bilgilerinizi giriniz.',
    'Please enter your account info',
    'Bitte geben Sie Ihre Zugangsdaten ein.',
  ],
  UserMembershipTypeNormal: ['Lormo Üyesi', 'Lormo Member', 'Lormo-Mitglied'],
  UserMembershipTypeElite: ['Elite Üye', 'Elite Member', 'Elite-Mitglied'],
  UserMembershipTypeElitePlus: ['Elite Plus Üye', 'Elite Plus Member', 'Elite-Plus-Mitglied'],
  UserMembershipTypePremium: ['Premium Üye', 'Premium Member', 'Premium-Mitglied'],
  UserMembershipTypePremiumPlus: ['Premium Plus Üye', 'Premium Plus Member', 'Premium-Plus-Mitglied'],
  MetadataNewFeature: ['Yeni', 'New', 'Neu'],
  UserFlightTicket: ['Uçak Biletlerim', 'My Flight Tickets', 'Meine Flugtickets'],
  UserYourBookings: ['Biletlerim', 'My Bookings', 'Meine Buchungen'],
  UserYourBookingsBus: ['Otobüs Biletlerim', 'My Bus Tickets', 'Meine Bustickets'],
  UserYourBookingsHotel: ['Otel Rezervasyonlarım', 'My Stays', 'Meine Aufenthalte'],
  FlightFindFlights: ['Uçuş Ara', 'Find Flights', 'Flüge suchen'],
  MasterMap: ['Uçuş Haritası', 'Flight Map', 'Flugkarte'],

  // Campaigns
  CampaignGeneralAllCampaignsTitle: [
    'Tüm Uçak Bileti Kampanyaları',
    'All Flight Deals and Offers',
    'Alle Flugangebote und Aktionen',
  ],
  CampaignGeneralAllCampaignsSubtitle: [
    'Sana en uygun fırsatı bul',
    'Find Great Flight Deals ',
    'Finden Sie das passende Angebot',
  ],
  CampaignGeneralCurrentCampaignsTitle: ['Güncel Kampanyalar', 'Active Flight Deals', 'Aktuelle Aktionen'],
  CampaignGeneralOldCampaignsTitle: ['Geçmiş Kampanyalar', 'Expired Deals', 'Abgelaufene Aktionen'],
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
  MetadataTitleVisa: ['Vize Hizmetleri', 'Visa Services', 'Visaservice'],
  MasterStoryContinueMobile: ['Devam', 'Continue', 'Weiter'],
  CampaignNoneHere: ['Şu anda burada kampanya yok', 'No deals here right now', 'Hier gibt es derzeit keine Aktionen'],
  CheckinNotPossible: [
    'Bu uçuşun online check-in sayfasını açamıyoruz. Lütfen havayolunun sitesini kullan.',
    'We can’t open online check-in for this flight. Please use the airline’s website.',
    'Für diesen Flug können wir den Online-Check-in nicht öffnen. Bitte nutzen Sie die Website der Fluggesellschaft.',
  ],
  CheckinYourData: ['Sorulursa', 'If you’re asked', 'Falls danach gefragt wird'],
};
