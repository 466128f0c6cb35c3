import type { Texts } from '@/core/dictionary';

/** Turkish, English, German. */
export const texts: Texts = {
  FlightUpcomingTravels: ['Yaklaşan', 'Upcoming', 'Bevorstehend'],
  FlightPastTravels: ['Geçmiş', 'Past', 'Vergangen'],
  FlightRefundTravels: ['İade', 'Refunded', 'Erstattet'],
  FlightReissueTravels: ['Değişen', 'Changed', 'Umgebucht'],
  FlightReservation: ['Rezervasyon', 'Reservations', 'Reserviert'],
  FlightLastReservationDate: ['Son ödeme zamanı', 'Reserved until', 'Reserviert bis'],
  MetadataTitlePayment: ['Öde', 'Payment', 'Bezahlen'],
  UserNoReservationFound: [
    'Şu anda bir rezervasyonun yok.',
    'There is no reservation yet.',
    'Sie haben derzeit keine Reservierung.',
  ],
  MasterOpen: ['Aç', 'Open', 'Öffnen'],
  MasterClose: ['Kapat', 'Close', 'Schließen'],
  BusRefund: ['İptal ve İade', 'Cancel ticket', 'Stornieren'],
  HotelRefund: ['İptal ve İade', 'Cancel stay', 'Stornieren'],
  FlightReissueFlight: ['Değiştirilen uçuş', 'Changed flight', 'Umgebuchter Flug'],
  FlightCancellationFee: ['İptal garantisi', 'Cancellation guarantee', 'Stornogarantie'],
  UserPassportCountry: ['Pasaport ülkesi', 'Country of the passport', 'Ausstellendes Land'],

  // Travel insurance of a booking
  ShoppingTravelInsuranceBookingSuccessNote: [
    'Seyahat sigortan yapıldı. İyi yolculuklar!',
    'Your travel insurance is in place. Have a good trip!',
    'Ihre Reiseversicherung ist abgeschlossen. Gute Reise!',
  ],
  ShoppingTravelInsuranceBookingFailedNote: [
    'Seyahat sigortan yapılamadı ve ücreti alınmadı. Dilersen canlı desteğe yaz.',
    'Your travel insurance couldn’t be issued and wasn’t charged. Our live support can help.',
    'Ihre Reiseversicherung konnte nicht abgeschlossen werden und wurde nicht berechnet. Unser Live-Support hilft gern.',
  ],
  ShoppingTravelInsuranceBookingNote: [
    'Bu yolculuk için geçerli bir seyahat sigortası yok.',
    'There’s no travel insurance in force for this trip.',
    'Für diese Reise besteht keine gültige Reiseversicherung.',
  ],
  ShoppingInsurancePolicyNumber: ['Poliçe numarası', 'Policy number', 'Policennummer'],
  ShoppingInsurancePolicyPaymentAmount: ['Sigorta primi', 'Premium', 'Prämie'],
  ShoppingInsurancePolicyDownloadTextHepstar: [
    'Poliçeni indir: {0}',
    'Download your policy: {0}',
    'Police herunterladen: {0}',
  ],

  // Bus ticket
  BusZelviBusInformation: ['Zelvi Otobüs Bilgileri', 'Zelvi Bus Information', 'Zelvi-Busreise'],
  ZelviBusDetailsPopupHeader: ['Zelvi Otobüs nedir?', 'What is a Zelvi Bus?', 'Was ist ein Zelvi-Bus?'],
  ZelviBusDetailsPopupParagraph: [
    '<p>Zelvi Otobüs, iki ayrı otobüs seferini tek bir yolculukta birleştirir. Aktarma noktasında otobüs değiştirirsin; bagajını kendin taşırsın.</p>' +
      '<p>İlk otobüsün gecikir de ikincisini kaçırırsan canlı desteğe yaz. Sana uygun ilk seferde yer bulalım ya da kullanamadığın biletin ücretini iade edelim.</p>',
    '<p>A Zelvi Bus joins two bus trips into one journey. You change buses on the way and carry your baggage yourself.</p>' +
      '<p>If the first bus is late and you miss the second, write to our live support. We’ll find you a seat on the next suitable bus or refund the ticket you couldn’t use.</p>',
    '<p>Ein Zelvi-Bus verbindet zwei Busfahrten zu einer Reise. Unterwegs steigen Sie um und nehmen Ihr Gepäck selbst mit.</p>' +
      '<p>Hat der erste Bus Verspätung und Sie verpassen den zweiten, schreiben Sie unserem Live-Support. Wir finden einen Platz im nächsten passenden Bus oder erstatten das Ticket, das Sie nicht nutzen konnten.</p>',
  ],

  // Booking lookup
  UserYourSurname: ['Soyadın', 'Your surname', 'Ihr Nachname'],
  UserSearchReservation: ['Sorgula', 'Find booking', 'Buchung suchen'],
  FlightShowFlightDetails: ['Uçuş detayları', 'Flight details', 'Flugdetails'],
};
