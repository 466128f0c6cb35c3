import type { Texts } from '@/core/dictionary';
import type { CurrencyCode } from './user';

/** Texts shared by many screens: Turkish, English, German. */
export const texts: Texts & Readonly<Record<`BaseCurrency_${CurrencyCode}`, Texts[string]>> = {
  // Buttons and questions
  ErrorCodeAllUnknownError: [
    'Beklenmedik bir hata oluştu. Lütfen tekrar dene.',
    'Something unexpected went wrong. Please try again.',
    'Ein unerwarteter Fehler ist aufgetreten. Bitte versuchen Sie es erneut.',
  ],
  LabelOffline: [
    'İnternet bağlantınızı kontrol edip tekrar deneyiniz.',
    'Check your connection and try again.',
    'Prüfen Sie Ihre Internetverbindung und versuchen Sie es erneut.',
  ],
  MasterCancel: ['Vazgeç', 'Cancel', 'Abbrechen'],
  MasterYes: ['Evet', 'Yes', 'Ja'],
  MasterNo: ['Hayır', 'No', 'Nein'],
  MasterOkayTamamUppercase: ['Tamam', 'OK', 'OK'],
  AutomatedOfferMasterYes: ['Tamam', 'Ok', 'OK'],
  AutomatedOfferCancel: ['Vazgeç', 'Cancel', 'Abbrechen'],
  PaymentTryAgain: ['Tekrar dene', 'Try again', 'Erneut versuchen'],
  MasterNotLoaded: ['Şu anda yükleyemedik', 'We couldn’t load this', 'Das lässt sich gerade nicht laden'],
  MasterNotLoadedText: [
    'Bağlantını kontrol edip tekrar dene.',
    'Please check your connection and try again.',
    'Bitte prüfen Sie Ihre Verbindung und versuchen Sie es erneut.',
  ],
  MasterPushMessages: ['Lormo’dan mesajlar', 'Messages from Lormo', 'Nachrichten von Lormo'],
  MasterLinkLeavesPayment: [
    'Ödemen henüz tamamlanmadı. Bu sayfadan ayrılmak istiyor musun?',
    'Your payment isn’t finished yet. Do you want to leave this page?',
    'Ihre Zahlung ist noch nicht abgeschlossen. Möchten Sie diese Seite verlassen?',
  ],
  MasterOpenMessage: ['GİT', 'Open', 'Öffnen'],
  MasterUpdateTitle: ['Güncelleme Hazır!', 'An update is ready', 'Ein Update ist bereit'],
  MasterUpdateText: ['Sana sürprizlerimiz var', 'We have some surprises for you', 'Wir haben Überraschungen für Sie'],
  MasterUpdateLater: ['Daha sonra', 'Later', 'Später'],
  MasterUpdateNow: ['Hemen indir', 'Get it now', 'Jetzt laden'],
  MasterUpdateNeededText: [
    'Her şeyi mobilden hallet.',
    'Get everything done on your phone.',
    'Erledigen Sie alles auf dem Handy.',
  ],
  MasterUpdateNeededNow: ['Devam et', 'Continue', 'Weiter'],
  MasterConfirm: ['Onayla', 'Confirm', 'Bestätigen'],
  FlightFilterApply: ['Uygula', 'Apply', 'Anwenden'],
  MasterLogin: ['Giriş yap', 'Sign in', 'Anmelden'],
  UserSignUp: ['Üye ol', 'Sign up', 'Registrieren'],
  UserUpdate: ['Güncelle', 'Update', 'Aktualisieren'],
  PaymentSummary: ['Özet', 'Summary', 'Übersicht'],
  PaymentHomeRedirectionMessage: [
    'Aramaya dönersen buradaki seçimlerin silinir. Dönmek istiyor musun?',
    'If you go back to the search, your choices here will be lost. Go back?',
    'Wenn Sie zur Suche zurückkehren, geht Ihre Auswahl hier verloren. Zurück zur Suche?',
  ],

  // Rating prompt
  PopupsAppRatingTitle: ['Uygulamamızı beğendiniz mi?', 'Love using Lormo App?', 'Gefällt Ihnen die Lormo-App?'],
  PopupsAppRatingMessage: [
    'Uygulama mağazasında bizi oylamayı unutmayın.',
    'Please rate us in the App Store.',
    'Wir freuen uns über Ihre Bewertung.',
  ],
  PopupsAppRatingPositiveButton: ['Şimdi puanla', 'Rate now', 'Jetzt bewerten'],
  PopupsAppRatingNeutralButton: ['Daha sonra sor', 'Ask me later', 'Später fragen'],
  PopupsAppRatingNegativeButton: ['Hayır, teşekkürler', 'No, thanks', 'Nein, danke'],

  // Side menu
  UserAccountDetails: ['Hesap bilgilerim', 'Account details', 'Mein Konto'],
  UserProfile: ['Profilim', 'My profile', 'Mein Profil'],
  UserPointDetails: ['Puan detaylarım', 'Points history', 'Punkteübersicht'],
  UserSendInvitations: ['Davetiye Gönder', 'Send invitations', 'Einladungen senden'],
  UserMyPointsTransactions: ['Puan işlemlerim', 'My points', 'Meine Punkte'],
  UserConvertCCPointsButtonInMaster: ['Kredi Kartı Puanlarımı Çevir', 'Convert Card Bonuses', 'Kartenpunkte umwandeln'],
  UserTravels: ['Seyahatlerim', 'My trips', 'Meine Reisen'],
  UserYourReservations: ['Rezervasyonlarım', 'My reservations', 'Meine Reservierungen'],
  MasterBookingControl: ['Rezervasyon sorgula', 'Booking Control', 'Buchung abrufen'],
  FlightCampaignCodeUseTitle: ['Kampanya kodu kullan', 'Use Campaign Code', 'Aktionscode einlösen'],
  MetadataApplyVisa: ['Vize başvurusu', 'Apply for a visa', 'Visum beantragen'],
  CampaignGeneralCampaignsTitle: ['Kampanyalar', 'Campaigns', 'Aktionen'],
  MasterFrequentlyAskedQuestions: ['Sıkça Sorulan Sorular', 'Frequently asked questions', 'Häufige Fragen'],
  MasterAboutLormoComMembership: ['Lormo üyeliği', 'Lormo membership', 'Lormo-Mitgliedschaft'],
  MetadataTitleAboutUs: ['Hakkımızdaki Tüm Bilgiler', 'All About Lormo', 'Alles über Lormo'],
  MetadataLormoFeatures: ['Özellikler', 'Features', 'Funktionen'],
  MasterLormoBlog: ['Lormo Blog', 'Lormo Blog', 'Lormo-Blog'],
  MasterContact: ['İletişim', 'Contact', 'Kontakt'],
  UserLogOut: ['Çıkış yap', 'Sign out', 'Abmelden'],
  UserMakeOperation: ['İptal ve iade', 'Operations', 'Stornieren'],
  UserReissueOfferOperation: ['Bilet değişikliği', 'Reissue Operations', 'Umbuchen'],
  FlightOnlineCheckin: ['Online check-in', 'Online Check-in', 'Online-Check-in'],
  MetadataBreadcrumbPromotionsMainPageText: ['Kampanyalar', 'Campaigns', 'Aktionen'],
  MainPageDayLeft: ['gün kaldı', 'day left', 'Tag übrig'],
  MainPageDaysLeft: ['gün kaldı', 'Days Left', 'Tage übrig'],

  // Products
  FlightFlight: ['Uçak', 'Flight', 'Flug'],
  BusBusHeaderForMobile: ['Otobüs', 'Bus', 'Bus'],
  HotelHotel: ['Otel', 'Hotel', 'Hotel'],

  // Currencies
  MasterChooseCurrency: ['Para birimini seç', 'Choose currency', 'Währung wählen'],
  BaseCurrency_TRY: ['Türk lirası', 'Turkish lira', 'Türkische Lira'],
  BaseCurrency_USD: ['Amerikan doları', 'US dollar', 'US-Dollar'],
  BaseCurrency_EUR: ['Euro', 'Euro', 'Euro'],
  BaseCurrency_SAR: ['Suudi A. Riyali', 'Saudi A. Riyal', 'Saudi-Riyal'],

  // Person
  UserName: ['Ad', 'First name', 'Vorname'],
  UserSurname: ['Soyad', 'Surname', 'Nachname'],
  UserEmail: ['E-posta', 'E-mail', 'E-Mail'],
  UserDateOfBirth: ['Doğum tarihi', 'Date of birth', 'Geburtsdatum'],
  UserGender: ['Cinsiyet', 'Gender', 'Geschlecht'],
  UserMale: ['Erkek', 'Male', 'Männlich'],
  UserFemale: ['Kadın', 'Female', 'Weiblich'],
  UserRatherNotSay: ['Belirtmek istemiyorum', 'Prefer not to say', 'Keine Angabe'],
  UserCitizenNo: ['T.C. kimlik no', 'Turkish ID number', 'Türkische ID-Nummer'],
  UserNationality: ['Uyruk', 'Nationality', 'Nationalität'],
  UserAddress: ['Adres', 'Address', 'Adresse'],
  UserYourPnr: ['PNR', 'PNR', 'Buchungscode (PNR)'],
  MasterPhone: ['Telefon', 'Phone', 'Telefon'],
  FlightMobile: ['Cep telefonu', 'Mobile phone', 'Mobiltelefon'],
  FlightSearchCountry: ['Ülke/bölge ara', 'Search Country/Region', 'Land/Region suchen'],
  MasterMailingAgreement: [
    'Kampanya ve fırsatları e-posta ile almak istiyorum.',
    'I’d like to receive deals and offers by e-mail.',
    'Ich möchte Angebote und Aktionen per E-Mail erhalten.',
  ],

  // Passengers: singular and plural (`formatCount` picks one)
  FlightAdult: ['Yetişkin', 'Adult', 'Erwachsener'],
  HotelGuestTypeAdult: ['Yetişkin', 'Adults', 'Erwachsene'],
  FlightStudent: ['Öğrenci', 'Student', 'Schüler/Student'],
  FlightStudents: ['Öğrenci', 'Students', 'Schüler, Studenten'],
  FlightChild: ['Çocuk', 'Child', 'Kind'],
  HotelGuestTypeChild: ['Çocuk', 'Children', 'Kinder'],
  FlightInfant: ['Bebek', 'Infant', 'Baby'],
  FlightInfants: ['Bebek', 'Infants', 'Babys'],
  FlightOlderAdult: ['İleri yaş', 'Senior', 'Senior'],
  FlightOlderAdults: ['İleri yaş', 'Seniors', 'Senioren'],
  FlightPassenger: ['Yolcu', 'Passenger', 'Reisender'],
  FlightPassengerDescriptionForPrice: ['yolcu', 'passengers', 'Reisende'],
  FlightUnder2: ['2 yaş altı', 'under 2', 'unter 2'],
  FlightPassengerInformation: ['Yolcu bilgileri', 'Passengers', 'Reisende'],

  // Journey
  FlightDeparturePoint: ['Nereden', 'From', 'Von'],
  FlightArrivalPoint: ['Nereye', 'To', 'Nach'],
  FlightDepartureDate: ['Gidiş tarihi', 'Departure date', 'Hinreise'],
  FlightReturnDate: ['Dönüş tarihi', 'Return date', 'Rückreise'],
  FlightLatestSearches: ['Son aramalar', 'Latest Searches', 'Letzte Suchen'],
  FlightRoundTrip: ['Gidiş-dönüş', 'Round trip', 'Hin und zurück'],
  FlightDeparture: ['Kalkış', 'Departure', 'Abflug'],
  FlightArrival: ['Varış', 'Arrival', 'Ankunft'],
  FlightDeparture2: ['Gidiş', 'Outbound', 'Hinreise'],
  FlightReturn: ['Dönüş', 'Return', 'Rückreise'],
  FlightDepartureSearchResult: ['Gidiş uçuşu', 'Outbound flight', 'Hinflug'],
  FlightReturnSearchResult: ['Dönüş uçuşu', 'Return flight', 'Rückflug'],
  HotelCheckinDate: ['Giriş tarihi', 'Check-in', 'Anreise'],
  HotelCheckoutDate: ['Çıkış tarihi', 'Check-out', 'Abreise'],
  FlightClass: ['Sınıf', 'Class', 'Klasse'],
  FlightEconomy: ['Ekonomi', 'Economy', 'Economy'],
  FlightPoints: ['Puan', 'Points', 'Punkte'],
  FlightEarnings: ['Kazanç', 'Profit', 'Vorteil'],
  FlightDiscount: ['İndirim', 'Discount', 'Rabatt'],
  FlightPrice: ['Fiyat', 'Price', 'Preis'],
  FlightDetails: ['Detaylar', 'Details', 'Details'],
  FlightZelviFlight: ['Zelvi Uçuş', 'Zelvi Flight', 'Zelvi-Flug'],
  ZelviFlightsDetailsPopupHeader: ['Zelvi Uçuş kuralları', 'Zelvi Flight Rules', 'Regeln für Zelvi-Flüge'],
  ZelviFlightsDetailsPopupParagraph: [
    '<p>Zelvi Uçuş, farklı havayollarının ayrı biletlerini tek bir yolculukta birleştirir. Böylece daha çok seçenek ve daha uygun fiyat bulursun.</p>' +
      '<ul><li>Her uçuş için ayrı bir bilet ve ayrı bir PNR alırsın.</li>' +
      '<li>Aktarmada bagajını teslim alıp sonraki uçuşa yeniden vermen gerekir. Yurt dışında pasaport kontrolünden de geçmen gerekebilir; vize kurallarını kontrol et.</li>' +
      '<li>İptal, iade ve değişiklikte her biletin kendi kuralları geçerlidir.</li></ul>' +
      '<p><strong>Aktarman garanti altında</strong></p>' +
      '<p>Bir uçuşun gecikir ya da iptal olur ve sonrakini kaçırırsan canlı desteğe yaz. Seni varış noktana ulaştıracak yeni bir uçuş bulalım ya da kullanamadığın biletin ücretini iade edelim.</p>',
    '<p>A Zelvi Flight joins separate tickets from different airlines into one journey. That gives you more choice and better prices.</p>' +
      '<ul><li>You get a separate ticket and PNR for each flight.</li>' +
      '<li>At the connection you collect your baggage and check it in again. Abroad you may have to pass border control, so please check the visa rules.</li>' +
      '<li>Each ticket has its own rules for cancellations, refunds and changes.</li></ul>' +
      '<p><strong>Your connection is guaranteed</strong></p>' +
      '<p>If a flight is late or cancelled and you miss the next one, write to our live support. We’ll find you another flight to your destination or refund the ticket you couldn’t use.</p>',
    '<p>Ein Zelvi-Flug verbindet einzelne Tickets verschiedener Fluggesellschaften zu einer Reise. So haben Sie mehr Auswahl und bessere Preise.</p>' +
      '<ul><li>Für jeden Flug erhalten Sie ein eigenes Ticket und einen eigenen Buchungscode.</li>' +
      '<li>Beim Umsteigen holen Sie Ihr Gepäck ab und geben es neu auf. Im Ausland kann eine Passkontrolle nötig sein; bitte prüfen Sie die Visumregeln.</li>' +
      '<li>Für Stornierung, Erstattung und Umbuchung gelten die Regeln des jeweiligen Tickets.</li></ul>' +
      '<p><strong>Ihr Anschluss ist garantiert</strong></p>' +
      '<p>Verspätet sich ein Flug oder fällt er aus und Sie verpassen den nächsten, schreiben Sie unserem Live-Support. Wir finden einen anderen Flug an Ihr Ziel oder erstatten das Ticket, das Sie nicht nutzen konnten.</p>',
  ],
  ZelviFlightsZelviStopText: ['Garantili aktarma', 'Guaranteed connection', 'Garantierter Anschluss'],
  FlightHourLowercase: ['saat', 'hr', 'h'],
  FlightMinutesLowercase: ['dakika', 'min', 'min'],
  FlightLastLowercase: ['son', 'last', 'nur noch'],
  FlightSeatLowercase: ['koltuk', 'seat', 'frei'],
  FlightSeatsLowercase: ['koltuk', 'seats', 'frei'],
  FlightDirectFlightLowercaseDash: ['aktarmasız', 'non-stop', 'direkt'],
  FlightWithTransferLowercase: ['aktarmalı', 'stop', 'Stopp'],
  FlightIndirect: ['aktarmalı', 'stops', 'Stopps'],
  FlightAirportsMobile: ['Havalimanı', 'Airport', 'Airport'],
  FlightFlightAirlineOperator: ['Uçuşu yapan', 'Operated by', 'Durchgeführt von'],
  AutomatedOfferFlightNo: ['Uçuş no', 'Flight no.', 'Flugnummer'],
  FlightTransferDuration: ['Aktarma süresi', 'Waiting Time', 'Umsteigezeit'],
  FlightBaggage: ['Bagaj', 'Baggage', 'Gepäck'],
  FlightRoutePagesFlightDurationForMobile: ['Yolculuk süresi', 'Travel time', 'Reisedauer'],
  FlightFreeMealNote: ['Ücretsiz ikram', 'Free meal', 'Verpflegung inklusive'],
  FlightPaidMealNote: ['Ücretli ikram', 'Meals for purchase', 'Verpflegung gegen Aufpreis'],
  FlightNoCancelRefundAndChangeInPromotionalTickets: [
    'Promosyon biletlerde iptal, iade ve değişiklik yapılamaz.',
    'Promotional tickets can’t be cancelled, refunded or changed.',
    'Aktionstickets können nicht storniert, erstattet oder umgebucht werden.',
  ],

  // Bookings of other users
  MasterBookingOfMember: [
    'Bu rezervasyonu açmak için giriş yap. Üyeliğin yoksa menüdeki “Rezervasyon sorgula” bölümünde PNR kodu ve soyadla bulursun.',
    'Sign in to open this booking. Without an account, find it by its code and surname under “Booking Control” in the menu.',
    'Melden Sie sich an, um diese Buchung zu öffnen. Ohne Konto finden Sie sie mit Code und Nachname im Menü unter „Buchung abrufen“.',
  ],
  MasterBookingOfAnotherMember: [
    'Bu rezervasyon senin hesabında değil. Menüdeki “Rezervasyon sorgula” bölümünde PNR kodu ve soyadla bulursun.',
    'This booking isn’t in your account. Find it by its code and surname under “Booking Control” in the menu.',
    'Diese Buchung ist nicht in Ihrem Konto. Sie finden sie mit Code und Nachname im Menü unter „Buchung abrufen“.',
  ],

  // Sorting and filtering
  FlightMakeFlightOrderApp: ['Sırala', 'Sort', 'Sortieren'],
  FlightFilterApp: ['Filtrele', 'Filter', 'Filtern'],
  FlightFlightChangeDateApp: ['Tarih', 'Date', 'Datum'],
  FlightFilter: ['Filtrele', 'Filter', 'Filter'],
  FlightIncreasingLowercase: ['artan', 'low to high', 'aufsteigend'],
  FlightDecreasingLowercase: ['azalan', 'high to low', 'absteigend'],
  FlightEarlyToLateLowercase: ['erkenden geçe', 'early to late', 'früh bis spät'],
  FlightLateToEarlyLowercase: ['geçten erkene', 'late to early', 'spät bis früh'],
  FlightShorterLowercase: ['en kısa önce', 'shortest first', 'kürzeste zuerst'],
  FlightDepartureDepartTime: ['Kalkış saati', 'Departure time', 'Abflugzeit'],
  FlightDepartureArriveTime: ['Varış saati', 'Arrival time', 'Ankunftszeit'],
  FlightTotalJourneyTime: ['Toplam yolculuk süresi', 'Total travel time', 'Gesamte Reisedauer'],
  FlightGeneral: ['Genel', 'General', 'Allgemein'],
  FlightTime: ['Saat', 'Time', 'Zeit'],
  FlightAll: ['Tümü', 'All', 'Alle'],
  FlightNone: ['Hiçbiri', 'None', 'Keine'],
  FlightReset: ['Sıfırla', 'Reset', 'Zurücksetzen'],
  FlightResetAllFilters: ['Tümünü sıfırla', 'Reset all', 'Alle zurücksetzen'],
};
