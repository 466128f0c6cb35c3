import type { Texts } from '@/core/dictionary';

/** Texts of the booking pages, in Turkish, English and German. */
export const texts: Texts = {
  // Buttons and questions
  MasterOkayTamamFirstLetterUppercase: ['Tamam', 'OK', 'OK'],
  MasterChoose: ['Seçiniz', 'Choose', 'Bitte wählen'],
  MasterChange: ['Değiştir', 'Change', 'Ändern'],
  MasterUpdate: ['Güncelle', 'Update', 'Aktualisieren'],
  MasterAdd: ['Ekle', 'Add', 'Hinzufügen'],
  MasterAdded: ['Eklendi', 'Added', 'Hinzugefügt'],
  MasterFree: ['Ücretsiz', 'Free', 'Kostenlos'],
  MasterShowDetails: ['Detayları göster', 'Show Details', 'Details anzeigen'],
  MasterHideDetails: ['Detayları gizle', 'Hide details', 'Details ausblenden'],
  MasterTitleCheckOut: ['İşlem tamam', 'All done', 'Geschafft'],
  MasterInfoPhoneNumber: ['0850 000 00 00', '+90 850 000 00 00', '+90 850 000 00 00'],
  FlightImportantNotes: ['Önemli notlar', 'Important Notes', 'Wichtige Hinweise'],
  FlightCopy: ['Kopyalandı', 'Copied', 'Kopiert'],
  FlightCopyText: ['Kopyala', 'Copy', 'Kopieren'],
  FlightCancel2: ['İptal et', 'Cancel', 'Stornieren'],
  FlightPayment: ['Öde', 'Pay', 'Bezahlen'],
  FlightMakeReservationButton: ['Rezerve et', 'Reserve', 'Reservieren'],
  FlightOrder: ['Sıralama', 'Sort', 'Sortierung'],
  UserLogIn: ['Giriş yap', 'Sign in', 'Anmelden'],
  UserLoginRequired: [
    'Bu özelliği kullanmak için giriş yapman gerekiyor. Giriş yapmak ister misin?',
    'User login required to use this feature.',
    'Für diese Funktion müssen Sie angemeldet sein. Jetzt anmelden?',
  ],
  UserCancelReservationModalText: [
    'Rezervasyonunu iptal etmek istediğinden emin misin? Bu işlem geri alınamaz.',
    'Are you sure you want to cancel your reservation? You cannot undo this action.',
    'Möchten Sie Ihre Reservierung wirklich stornieren? Das lässt sich nicht rückgängig machen.',
  ],
  FlightChangePassengerInfo: [
    'Yolcu bilgilerini değiştirmek için ana sayfadan yeniden başlaman gerekiyor. Ana sayfaya dönelim mi?',
    'To change passenger details you need to start again from the home page. Go there now?',
    'Um Angaben zu Reisenden zu ändern, beginnen Sie bitte auf der Startseite neu. Jetzt zur Startseite?',
  ],
  CampaignGeneralCampaignCodePlaceholder: ['Kampanya kodu', 'Campaign code', 'Aktionscode'],
  CampaignGeneralCampaignRemove: ['Kaldır', 'Remove', 'Entfernen'],
  FlightUseCampaign: ['Kampanyayı kullan', 'Use the campaign', 'Aktion nutzen'],
  FlightPayWithPointsUppercase: ['Puanla öde', 'Pay with points', 'Mit Punkten zahlen'],
  FlightYourTotalPoints: ['Toplam puanın', 'Your total points', 'Ihre Punkte insgesamt'],
  FlightYourUsablePoints: ['Kullanılabilir puanın', 'Your usable points', 'Ihre einsetzbaren Punkte'],

  // Flight section
  FlightFlightInformation: ['Uçuş bilgileri', 'Flights', 'Flüge'],
  FlightZelviFlightInfo: ['Zelvi Uçuş bilgileri', 'Zelvi Flights', 'Zelvi-Flüge'],
  ZelviFlightsFlightNoteMobile: [
    'Bu yolculuk ayrı biletlerden oluşur; aktarman Lormo garantisindedir.',
    'This journey has separate tickets; Lormo guarantees the connection.',
    'Diese Reise besteht aus einzelnen Tickets; den Anschluss garantiert Lormo.',
  ],
  ZelviFlightsDetailsLinkText: ['Kuralları gör', 'See the rules', 'Regeln ansehen'],
  FlightDepartureFlight: ['Gidiş uçuşu', 'Outbound flight', 'Hinflug'],
  FlightReturnFlight: ['Dönüş uçuşu', 'Return flight', 'Rückflug'],
  FlightReissueFlight: ['Değiştirilen uçuş', 'Changed flight', 'Umgebuchter Flug'],
  FlightStopLowercase: ['aktarmalı', 'stops', 'Stopps'],
  FlightNonStopLowercase: ['aktarmasız', 'non-stop', 'direkt'],
  FlightFlightDetailsPnrNumber: ['PNR', 'PNR Number', 'Buchungscode (PNR)'],
  FlightStatus: ['Durum', 'Status', 'Status'],
  FlightReservationExpiryDate: ['Son ödeme zamanı', 'Reserved until', 'Reserviert bis'],
  FlightPromotionalTicket: ['Promosyon bilet', 'Promotional ticket', 'Aktionsticket'],
  FlightPleaseNotice: ['Lütfen dikkat', 'Please note', 'Bitte beachten'],
  FlightMidnightFlightNotice: [
    'Bu uçuş ({0}) gece yarısından sonra kalkıyor: {1} gecesi havalimanında olmalısın, uçuş tarihi {2}.',
    'This flight ({0}) leaves after midnight: be at the airport on the night of {1}; the flight’s date is {2}.',
    'Dieser Flug ({0}) startet nach Mitternacht. Seien Sie schon am Abend davor am Flughafen ({1}). Flugdatum: {2}.',
  ],
  FlightTransitVisaNeededForTurkishPassengers: [
    'T.C. vatandaşlarının transit vize alması gerekiyor.',
    'Transit visa is needed for Turkish Republic citizens.',
    'Türkische Staatsangehörige benötigen ein Transitvisum.',
  ],
  // Pieces of two sentences with airport codes: "You leave from IST but come back to SAW …"
  FlightYourDepartureAirportOnDepart: ['Gidişte kalktığın havalimanı', 'You leave from', 'Sie starten in'],
  FlightAndYourArrivalAirportOnReturn: [
    'ile dönüşte indiğin havalimanı',
    'but come back to',
    'und landen bei der Rückkehr in',
  ],
  FlightYourArrivalAirportOnDepart: ['Gidişte indiğin havalimanı', 'You arrive at', 'Sie landen in'],
  FlightAndYourDepartureAirportOnReturn: [
    'ile dönüşte kalktığın havalimanı',
    'but fly back from',
    'und fliegen zurück ab',
  ],
  FlightAreDifferentFromEachOther: ['birbirinden farklı.', '– a different airport.', '– einem anderen Flughafen.'],
  FlightAdditionalInfoHeader: ['Koltuk ve yemek', 'Seats and meals', 'Sitzplätze und Mahlzeiten'],

  // Baggage
  FlightHandBaggageAllowance: ['Yalnızca el bagajı', 'Only Hand Baggage Allowed', 'Nur Handgepäck'],
  FlightBaggageAllowanceWithExtraPayment: [
    'Bagaj ek ücretle alınır',
    'Baggage for an extra fee',
    'Gepäck gegen Aufpreis',
  ],
  FlightFilterHandBaggage: ['El bagajı', 'Hand baggage', 'Handgepäck'],
  FlightCabinBaggage: ['Kabin bagajı', 'Cabin baggage', 'Kabinengepäck'],
  FlightBaggageImportantNote: [
    'Bagaj hakkı havayoluna ve pakete göre değişir. Fazla bagaj havalimanında daha pahalı olabilir.',
    'Baggage allowances depend on the airline and the package. Extra baggage may cost more at the airport.',
    'Das Freigepäck hängt von Fluggesellschaft und Paket ab. Zusatzgepäck kann am Flughafen teurer sein.',
  ],
  FlightPackagesHandBaggageWithDimension: ['{0}: {1} el bagajı', '{0}: hand baggage {1}', '{0}: Handgepäck {1}'],
  FlightPackagesSelectedPackageName: ['Paket', 'Package', 'Paket'],
  FlightBaggageOptionsExtraBaggage: ['Ek bagaj', 'Extra baggage', 'Zusätzliches Gepäck'],
  FlightBaggageOptionsSelectedExtraBaggages: ['Ek bagajlar', 'Extra baggage', 'Zusätzliches Gepäck'],
  FlightBaggageOptionsSelectedExtraHandBaggages: ['Ek el bagajları', 'Extra hand baggage', 'Zusätzliches Handgepäck'],
  FlightPackagesSelectedHandBaggageOptionPrice: ['El bagajı', 'Hand baggage', 'Handgepäck'],
  FlightHandBaggageOptionsHandBaggageAllowanceWithPrice: ['{0} ({1} {2})', '{0} ({1} {2})', '{0} ({1} {2})'],
  FlightHandBaggageOptionsExtraHandBaggage: ['Ek el bagajı', 'Extra hand baggage', 'Zusätzliches Handgepäck'],
  FlightHandBaggageOptionsUpgradeYourHandBaggageAllowance: [
    'Ek el bagajı',
    'Extra hand baggage',
    'Zusätzliches Handgepäck',
  ],
  FlightHandBaggageOptionsUpgradeYourHandBaggageAllowanceDescription: [
    'Kabine daha büyük bir çanta al, bagaj bandında bekleme.',
    'Take a larger bag on board and skip the baggage belt.',
    'Nehmen Sie eine größere Tasche mit an Bord und sparen Sie sich das Gepäckband.',
  ],
  FlightPaxTypeADT: ['Yetişkin', 'Adult', 'Erwachsener'],
  FlightPaxTypeCHD: ['Çocuk', 'Child', 'Kind'],
  FlightPaxTypeINF: ['Bebek', 'Infant', 'Baby'],
  FlightPaxTypeSTD: ['Öğrenci', 'Student', 'Schüler/Student'],
  FlightPaxTypeSRC: ['İleri yaş', 'Senior', 'Senior'],
  FlightFlightTypeDeparture: ['Gidiş', 'Outbound', 'Hinflug'],
  FlightFlightTypeReturn: ['Dönüş', 'Return', 'Rückflug'],
  FlightFlightTypeReissue: ['Değiştirildi', 'Reissue', 'Umgebucht'],
  FlightFlightTypeBooking: ['Biletlendi', 'Ticket issued', 'Ticket ausgestellt'],
  FlightFlightTypePartialRefunded: ['Kısmen iade edildi', 'Partly refunded', 'Teilweise erstattet'],
  FlightFlightTypeRefunded: ['İade edildi', 'Refunded', 'Erstattet'],
  FlightFlightTypeBookingToReissue: [
    'Başka uçuşla değiştirildi',
    'Changed to another flight',
    'Auf anderen Flug umgebucht',
  ],
  FlightFlightTypeDeleted: ['Silindi', 'Deleted', 'Gelöscht'],
  FlightFlightTypeVoid: ['Geçersiz', 'Void', 'Ungültig'],

  // Status of a booking
  ShoppingStatusAllocated: ['Ön rezervasyon', 'Pre Booking', 'Vorgemerkt'],
  ShoppingStatusPreBooking: ['Ön rezervasyon', 'Pre Booking', 'Vorgemerkt'],
  ShoppingStatusPreBookingCanceled: ['Ön rezervasyon iptal edildi', 'Pre Booking Canceled ', 'Vormerkung storniert'],
  ShoppingStatusReservation: ['Rezervasyon', 'Reservation', 'Reserviert'],
  ShoppingStatusReservationCanceled: ['Rezervasyon iptal edildi', 'Reservation Canceled', 'Reservierung storniert'],
  ShoppingStatusReservationExpired: ['Rezervasyon süresi doldu', 'Reservation Expired', 'Reservierung abgelaufen'],
  ShoppingStatusBooking: ['Satın alındı', 'Booking', 'Gebucht'],
  ShoppingStatusRefunded: ['İade edildi', 'Refund', 'Erstattet'],
  ShoppingStatusPartialRefunded: ['Kısmen iade edildi', 'Partially Refunded', 'Teilweise erstattet'],
  ShoppingStatusUnKnown: [
    'lütfen canlı desteğe yaz',
    'please contact us through our live support service',
    'bitte schreiben Sie unserem Live-Support',
  ],
  ShoppingStatusVoid: ['Geçersiz', 'Void', 'Ungültig'],
  ShoppingStatusReissue: ['Değiştirildi', 'Reissue', 'Umgebucht'],
  ShoppingStatusBookingToReissue: [
    'Başka uçuşla değiştirildi',
    'Changed to another flight',
    'Auf anderen Flug umgebucht',
  ],
  ShoppingStatusDeleted: ['Silindi', 'Deleted', 'Gelöscht'],

  // Price section
  FlightPriceInformation: ['Fiyat bilgileri', 'Price', 'Preis'],
  FlightPriceDetails: ['Fiyat detayları', 'Price details', 'Preisdetails'],
  FlightTax: ['Vergiler', 'Taxes', 'Steuern'],
  FlightService: ['Hizmet bedeli', 'Service fee', 'Servicegebühr'],
  FlightZelviFlightScText: ['Garanti bedeli', 'Guarantee Fee', 'Garantiegebühr'],
  FlightTotalLormoPointYouWillEarnMobile: ['Kazanacağın puan', 'Total Points You Will Earn', 'Punkte, die Sie sammeln'],

  // Passengers and contact
  UserPassportCountry: ['Pasaport ülkesi', 'Country of the passport', 'Ausstellendes Land'],
  FlightFlightCard_TK: ['Mil kartı numarası', 'Frequent flyer number', 'Vielfliegernummer'],
  FlightTicketDetailsWillBeSentAfterPaymentCompleted: [
    'Bilet bilgilerini ödemenin ardından bu adrese ve telefona göndereceğiz.',
    'We’ll send the ticket details here once you’ve paid.',
    'Nach der Zahlung senden wir die Ticketdaten an diese Kontaktdaten.',
  ],
  FlightPreviousPassengers: ['Önceki yolcular', 'Previous passengers', 'Frühere Reisende'],
  FlightPreviousPassengersDescription: [
    'Bilgilerini kullanmak istediğin yolcuyu seç.',
    'Choose the passenger whose details you’d like to use.',
    'Wählen Sie die Person, deren Daten übernommen werden sollen.',
  ],
  FlightPreviousContacts: ['Önceki iletişim bilgileri', 'Previous contacts', 'Frühere Kontaktdaten'],
  FlightPreviousContactsDescription: [
    'Kullanmak istediğin iletişim bilgisini seç.',
    'Choose the contact details to use.',
    'Wählen Sie die Kontaktdaten, die übernommen werden sollen.',
  ],
  FlightEdit: ['Düzenle', 'Edit', 'Bearbeiten'],
  FlightCloseEdit: ['Bitti', 'Done', 'Fertig'],
  FlightChangePassengerInfoDesciptionApp: [
    'Bilgileri kontrol et. Değişiklik için yeni bir rezervasyon yapman gerekir.',
    'Please check the details. To change them you need to make a new reservation.',
    'Bitte prüfen Sie die Angaben. Für Änderungen ist eine neue Reservierung nötig.',
  ],
  FlightNobodyYet: ['Henüz kayıtlı kimse yok', 'Nothing saved yet', 'Noch nichts gespeichert'],
  LabelTraveller: ['{0}. yolcu ({1})', 'Passenger {0} ({1})', 'Reisender {0} ({1})'],
  FlightInfantTurnsTwo: [
    'Dönüşte 2 yaşını doldurmuş olacak ve kendi koltuğu gerekecek. Gidişi ve dönüşü ayrı al, dönüşte çocuk yolcu seç.',
    'By the return flight this baby will be 2 and need a seat. Please book both flights separately, with a child on the return.',
    'Beim Rückflug ist das Baby schon 2 und braucht einen Platz. Buchen Sie beide Flüge einzeln, den Rückflug mit Kind.',
  ],
  LabelChooseDate: ['Tarih seç', 'Choose a date', 'Datum wählen'],
  BusSeatNumber: ['{0} numaralı koltuk', 'Seat {0}', 'Platz {0}'],
  FlightContactInformation: ['İletişim bilgileri', 'Contact details', 'Kontaktdaten'],
  FlightContactEmail: ['E-posta adresi', 'E-mail address', 'E-Mail-Adresse'],
  FlightContactPhoneNumber: ['Cep telefonu', 'Mobile phone', 'Mobiltelefon'],
  ShoppingPhone: ['Telefon', 'Phone', 'Telefon'],
  FlightTicketNumber: ['Bilet numarası', 'Ticket number', 'Ticketnummer'],
  FlightLoadPassengerDescriptionApp: [
    'Bilgileri %önceki yolcularından% doldur',
    'Fill in from %your previous passengers%',
    'Daten %früherer Reisender% übernehmen',
  ],
  FlightLoadContactDescriptionApp: [
    'Bilgileri %önceki iletişim bilgilerinden% doldur',
    'Fill in from %your previous contacts%',
    'Daten %früherer Kontakte% übernehmen',
  ],
  ShoppingWithInsurance: ['{0} seyahat sigortası dahil', 'incl. {0} travel insurance', 'inkl. {0} Reiseversicherung'],
  FlightNameIsFull: [
    'Havayolu burada en fazla {0} harf kabul ediyor.',
    'The airline takes at most {0} letters here.',
    'Die Airline akzeptiert hier höchstens {0} Buchstaben.',
  ],
  FlightNamesAreOneWord: [
    'Uçak biletinde adlar bitişik yazılır, böyle doğru.',
    'Flight tickets show names as one word. This is correct.',
    'Auf Flugtickets stehen Namen in einem Wort. So ist es richtig.',
  ],
  FlightLatinLetters: [
    'Latin harfleriyle yaz, pasaporttaki gibi.',
    'Please use Latin letters, as in the passport.',
    'Bitte lateinische Buchstaben wie im Pass.',
  ],
  UserPassportNo: ['Pasaport no', 'Passport no.', 'Passnummer'],
  UserPassportNoMobile: ['Pasaport no', 'Passport no.', 'Passnummer'],
  UserPassportValidationDate: ['Pasaport geçerlilik tarihi', 'Passport valid until', 'Pass gültig bis'],
  UserIndefinite: ['Süresiz', 'No expiry date', 'Unbefristet'],

  // Insurances
  BusPayAtDeparture: [
    'Bu biletin ücretini kalkışta otobüs firmasına ödersin.',
    'You pay the bus company for this ticket at departure.',
    'Dieses Ticket bezahlen Sie bei der Abfahrt beim Busunternehmen.',
  ],
  FlightCancellationFee: ['İptal garantisi', 'Cancellation guarantee', 'Stornogarantie'],
  ShoppingTravelInsuranceBookingSuccessNote: [
    'Seyahat sigortan yapıldı. İyi yolculuklar!',
    'Your travel insurance is in place. Have a good trip!',
    'Ihre Reiseversicherung ist abgeschlossen. Gute Reise!',
  ],
  ShoppingTravelInsuranceBookingFailedNote: [
    'Seyahat sigortan yapılamadı. Ücreti kartından çekildiyse canlı desteğe yaz.',
    'Your travel insurance couldn’t be issued. If your card was charged for it, write to our live support.',
    'Ihre Reiseversicherung konnte nicht abgeschlossen werden. Wurde sie Ihrer Karte belastet, schreiben Sie unserem Live-Support.',
  ],
  ShoppingTravelInsuranceBookingNote: [
    'Bu yolculuk için geçerli bir seyahat sigortası yok.',
    'There’s no travel insurance in force for this trip.',
    'Für diese Reise besteht keine gültige Reiseversicherung.',
  ],
  ShoppingInsurancePolicyNumber: ['Poliçe numarası', 'Policy number', 'Policennummer'],
  ShoppingInsurancePolicyPaymentAmount: ['Sigorta primi', 'Premium', 'Prämie'],
  MasterShowAdvantages: ['Teminatları gör', 'See what’s covered', 'Leistungen ansehen'],
  ShoppingInsurancePriceMessage: [
    'Sigorta tutarı kartından ayrıca çekilir.',
    'Travel insurance will be charged separately',
    'Die Reiseversicherung wird getrennt abgebucht.',
  ],
  'ShoppingD-BulletListCount': ['4', '4', '4'],
  'ShoppingD-BulletList-1': [
    'Yolculukta acil tıbbi giderlerin karşılanır',
    'Emergency medical costs on your trip',
    'Medizinische Notfälle auf der Reise',
  ],
  'ShoppingD-BulletList-2': [
    'Kaybolan ya da geciken bagajın için ödeme alırsın',
    'Lost or delayed baggage',
    'Verlorenes oder verspätetes Gepäck',
  ],
  'ShoppingD-BulletList-3': [
    'Yolculuğun uzun süre gecikirse masrafların ödenir',
    'Expenses when your trip is badly delayed',
    'Auslagen bei langer Verspätung Ihrer Reise',
  ],
  'ShoppingD-BulletList-4': [
    'Günün her saati Türkçe yardım hattı',
    'A helpline around the clock',
    'Hotline rund um die Uhr',
  ],
  ShoppingBuyAssuranceSectionHeader: ['Yolculuk güvencesi', 'Secure Your Flight', 'Reiseschutz'],
  BusAssuranceSectionHeader: ['Yolculuk güvencesi', 'Travel protection', 'Reiseschutz'],
  ShoppingTravelInsurance: ['Seyahat sigortası', 'Travel Insurance', 'Reiseversicherung'],
  ShoppingAddInsurance: ['Seyahat sigortası ekle', 'Add travel insurance', 'Reiseversicherung hinzufügen'],
  ShoppingAddFlightAssurance: ['İptal garantisi ekle', 'Add cancellation guarantee', 'Stornogarantie hinzufügen'],
  ShoppingInsuredPassengers: ['Sigortalı yolcular', 'Insured passengers', 'Versicherte Reisende'],
  ShoppingPassengersToBeInsured: ['Sigortalanacak yolcular', 'Passengers to insure', 'Zu versichernde Reisende'],
  TicketAssuranceHeaderText: ['İptal garantisi', 'Cancellation Guarantee', 'Stornogarantie'],
  TicketAssuranceSubHeaderText: ['İçin rahat olsun', 'Travel with peace of mind', 'Reisen Sie unbesorgt'],
  TicketAssuranceRecommend: ['Öneriyoruz', 'Recommended', 'Empfohlen'],
  TicketAssurancePriceInfoText: ['{0} yolcu için', 'Total for {0}', 'Preis für {0} Pers.'],
  TicketAssuranceAfterHeaderMobileText: [
    'Planın değişirse biletini nedenini sormadan iade edelim.',
    'If your plans change, we refund your ticket. No questions asked.',
    'Ändern sich Ihre Pläne, erstatten wir Ihr Ticket ohne Nachfragen.',
  ],
  'TicketAssuranceD-BulletList-1': [
    'Bilet ücretinin büyük bölümünü geri al',
    'Get most of your fare back',
    'Großteil des Preises zurück',
  ],
  'TicketAssuranceD-BulletList-2': [
    'Kalkışa 2 saat kalana kadar iptal et',
    'Cancel up to 2 hours before departure',
    'Storno bis 2 Stunden vor Abflug',
  ],
  'TicketAssuranceD-BulletList-3': [
    'Promosyon biletlerde de geçerli',
    'Valid for promotional tickets too',
    'Gilt auch für Aktionstickets',
  ],
  TicketAssuranceBusAfterHeaderText: [
    'Planın değişirse otobüs biletini nedenini sormadan iade edelim.',
    'If your plans change, we refund your bus ticket. No questions asked.',
    'Ändern sich Ihre Pläne, erstatten wir Ihr Busticket ohne Nachfragen.',
  ],
  'TicketAssuranceD-BusBulletList-1': [
    'Bilet ücretinin büyük bölümünü geri al',
    'Get most of your fare back',
    'Großteil des Preises zurück',
  ],
  'TicketAssuranceD-BusBulletList-2': [
    'Kalkışa 2 saat kalana kadar iptal et',
    'Cancel up to 2 hours before departure',
    'Storno bis 2 Stunden vor Abfahrt',
  ],
  'TicketAssuranceD-BusBulletList-3': [
    'Birkaç dokunuşla iptal et',
    'Done in a few taps in the app',
    'Mit wenigen Klicks in der App',
  ],
  TicketAssuranceDetailsLinkText: ['Koşulları gör', 'See the terms', 'Bedingungen ansehen'],
  TicketAssuranceDetailsPopupHeader: [
    'İptal garantisi koşulları',
    'Terms of the cancellation guarantee',
    'Bedingungen der Stornogarantie',
  ],
  TicketAssuranceDetailsPopupParagraph: [
    '<p>İptal garantisi, biletini alırken eklediğin bir hizmettir. Yolculuktan vazgeçersen bilet ücretini, biletin kendi kurallarından bağımsız olarak iade ederiz.</p>' +
      '<p><strong>Nasıl işler?</strong></p>' +
      '<ul><li>Kalkıştan en geç 2 saat önce Seyahatlerim sayfasından iptal talebi gönder.</li>' +
      '<li>Bilet ücreti, ödemede kullandığın karta ya da Lormo Puan hesabına iade edilir. Bankana bağlı olarak 1-10 iş günü sürebilir.</li>' +
      '<li>Garanti bedeli ve hizmet bedeli iade edilmez.</li></ul>' +
      '<p><strong>Neleri kapsamaz?</strong></p>' +
      '<ul><li>Check-in yapılmış ya da kullanılmış biletler</li>' +
      '<li>Değiştirilmiş biletler</li>' +
      '<li>Ek bagaj, koltuk ve yemek gibi ayrıca alınan hizmetler</li></ul>' +
      '<p>Seferi taşıyıcı iptal ederse garantiye gerek kalmadan tam iade hakkın vardır.</p>',
    '<p>The cancellation guarantee is a service you add when you buy your ticket. If you decide not to travel, we refund your fare, whatever the rules of the ticket say.</p>' +
      '<p><strong>How does it work?</strong></p>' +
      '<ul><li>Send your request under “My trips” no later than 2 hours before departure.</li>' +
      '<li>The fare goes back to the card you paid with or to your Lormo Points. Depending on your bank this takes 1 to 10 working days.</li>' +
      '<li>The price of the guarantee and the service fee aren’t refunded.</li></ul>' +
      '<p><strong>What isn’t covered?</strong></p>' +
      '<ul><li>Tickets that have been checked in or used</li>' +
      '<li>Tickets that have been changed</li>' +
      '<li>Extras such as baggage, seats and meals</li></ul>' +
      '<p>If the carrier cancels, you have the right to a full refund without the guarantee.</p>',
    '<p>Die Stornogarantie ist eine Leistung, die Sie beim Ticketkauf hinzufügen. Möchten Sie doch nicht reisen, erstatten wir den Ticketpreis unabhängig von den Regeln des Tickets.</p>' +
      '<p><strong>Wie funktioniert sie?</strong></p>' +
      '<ul><li>Senden Sie Ihre Anfrage spätestens 2 Stunden vor der Abreise unter „Meine Reisen“.</li>' +
      '<li>Der Ticketpreis geht an die Karte zurück, mit der Sie bezahlt haben, oder auf Ihr Punktekonto. Je nach Bank dauert das 1 bis 10 Werktage.</li>' +
      '<li>Der Preis der Garantie und die Servicegebühr werden nicht erstattet.</li></ul>' +
      '<p><strong>Was ist nicht abgedeckt?</strong></p>' +
      '<ul><li>Eingecheckte oder genutzte Tickets</li>' +
      '<li>Umgebuchte Tickets</li>' +
      '<li>Zusatzleistungen wie Gepäck, Sitzplätze und Mahlzeiten</li></ul>' +
      '<p>Sagt das Reiseunternehmen ab, haben Sie auch ohne Garantie Anspruch auf volle Erstattung.</p>',
  ],

  // Bus
  BusBusInformation: ['Otobüs bilgileri', 'Bus trip', 'Busfahrt'],
  BusDeparture: ['Kalkış', 'Departure', 'Abfahrt'],
  BusDate: ['Tarih', 'Date', 'Datum'],
  BusSeat: ['Koltuk', 'Seat', 'Platz'],
  BusPassengerCount: ['Yolcu sayısı', 'Passengers', 'Reisende'],
  BusPrice: ['Bilet fiyatı', 'Fare', 'Fahrpreis'],
  ZelviBusTransferLabel: ['Aktarma süresi', 'Layover', 'Umsteigezeit'],
  BusZelviBusInformation: ['Zelvi Otobüs bilgileri', 'Zelvi Bus', 'Zelvi-Busreise'],
  ZelviBusDetailsPopupHeader: ['Zelvi Otobüs nedir?', 'What is a Zelvi Bus?', 'Was ist ein Zelvi-Bus?'],
  ZelviBusDetailsPopupParagraph: [
    '<p>Zelvi Otobüs, iki ayrı otobüs seferini tek bir yolculukta birleştirir. Aktarma noktasında otobüs değiştirirsin; bagajını kendin taşırsın.</p>' +
      '<p>İlk otobüsün gecikir de ikincisini kaçırırsan canlı desteğe yaz. Sana uygun ilk seferde yer bulalım ya da kullanamadığın biletin ücretini iade edelim.</p>',
    '<p>A Zelvi Bus joins two bus trips into one journey. You change buses on the way and carry your baggage yourself.</p>' +
      '<p>If the first bus is late and you miss the second, write to our live support. We’ll find you a seat on the next suitable bus or refund the ticket you couldn’t use.</p>',
    '<p>Ein Zelvi-Bus verbindet zwei Busfahrten zu einer Reise. Unterwegs steigen Sie um und nehmen Ihr Gepäck selbst mit.</p>' +
      '<p>Hat der erste Bus Verspätung und Sie verpassen den zweiten, schreiben Sie unserem Live-Support. Wir finden einen Platz im nächsten passenden Bus oder erstatten das Ticket, das Sie nicht nutzen konnten.</p>',
  ],

  // Hotel
  HotelAccommodationTaxText: [
    'Otelde ödenecek konaklama vergisi',
    'Accommodation tax, paid at the hotel',
    'Übernachtungssteuer, vor Ort zu zahlen',
  ],
  HotelGuestInfoTitle: ['Misafirler', 'Guests', 'Gäste'],
  HotelReservationInformation: ['Konaklama bilgileri', 'Your stay', 'Ihr Aufenthalt'],
  HotelHotelName: ['Otel', 'Hotel', 'Hotel'],
  HotelReservationCode: ['Rezervasyon kodu', 'Reservation code', 'Reservierungscode'],
  HotelHotelLocation: ['Konum', 'Location', 'Ort'],
  HotelHotelCopy: ['Rezervasyon kodu kopyalandı', 'Reservation code copied', 'Reservierungscode kopiert'],
  HotelCancellationInfoTitle: ['İptal koşulları', 'Cancellation terms', 'Stornobedingungen'],
  FlightNight: ['Gece', 'Night', 'Nacht'],
  FlightNights: ['Gece', 'Nights', 'Nächte'],
  HotelRoom: ['Oda', 'Room', 'Zimmer'],
  HotelRooms: ['Oda', 'Rooms', 'Zimmer'],
  HotelGuest: ['Misafir', 'Guest', 'Gast'],
  HotelGuests: ['Misafir', 'Guests', 'Gäste'],
  HotelHasFreeCancellation: ['Ücretsiz iptal', 'Free cancellation', 'Kostenlose Stornierung'],
  HotelHasNotFreeCancellation: ['Ücretsiz iptal yok', 'No free cancellation', 'Keine kostenlose Stornierung'],
  HotelCanCancelReservationUntilDeadline: [
    '{0} tarihine kadar ücretsiz iptal edebilirsin. Sonrasında iptal ücreti: {1} {2}.',
    'Until {0} you can cancel for free. After that it costs {1} {2}.',
    'Bis {0} können Sie kostenlos stornieren. Danach kostet es {1} {2}.',
  ],
  HotelFreeCancellationIsOver: [
    'Ücretsiz iptal süresi {0} itibarıyla doldu. İptal ücreti: {1} {2}.',
    'Free cancellation ended on {0}. Cancelling costs {1} {2}.',
    'Die kostenlose Stornierung war bis {0} möglich. Jetzt kostet sie {1} {2}.',
  ],
  HotelAlreadyTriedToRefund: [
    'Bu rezervasyon daha önce iptal edildi.',
    'This reservation has already been cancelled.',
    'Diese Reservierung wurde bereits storniert.',
  ],
  HotelCannotCancelReservation: [
    'Ücretsiz iptal süresi doldu. İptal ücreti: {0} {1}.',
    'Free cancellation is over. Cancelling now costs {0} {1}.',
    'Die Frist für die kostenlose Stornierung ist abgelaufen. Stornogebühr: {0} {1}.',
  ],
  HotelStayHasBegun: [
    'Giriş günü geçtiği için bu konaklama artık iptal edilemez.',
    'The check-in day has passed, so this stay can no longer be cancelled.',
    'Der Anreisetag ist vorbei. Dieser Aufenthalt lässt sich nicht mehr stornieren.',
  ],
  HotelByItsClock: ['otelin saatiyle', 'hotel time', 'Ortszeit des Hotels'],
};
