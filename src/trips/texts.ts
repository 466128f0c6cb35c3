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

  // Booking lookup
  UserYourSurname: ['Soyadın', 'Your surname', 'Ihr Nachname'],
  UserSearchReservation: ['Sorgula', 'Find booking', 'Buchung suchen'],
  FlightShowFlightDetails: ['Uçuş detayları', 'Flight details', 'Flugdetails'],
};
