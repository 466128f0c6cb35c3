import type { Texts } from '@/core/dictionary';

/** Turkish, English, German. */
export const texts: Texts = {
  FlightUpcomingTravels: ['Yaklaşan', 'Upcoming', 'Bevorstehend'],
  FlightPastTravels: ['Geçmiş', 'Past', 'Vergangen'],
  FlightRefundTravels: ['İade ve iptal', 'Cancelled', 'Storniert'],
  FlightReissueTravels: ['Değişen', 'Changed', 'Umgebucht'],
  FlightReservation: ['Rezervasyon', 'Reservations', 'Reserviert'],
  FlightLastReservationDate: ['Son ödeme zamanı', 'Reserved until', 'Reserviert bis'],
  MetadataTitlePayment: ['Öde', 'Payment', 'Bezahlen'],
  UserNoReservationFound: [
    'Şu anda bir rezervasyonun yok.',
    'There is no reservation yet.',
    'Sie haben derzeit keine Reservierung.',
  ],
  TripsNothingupcoming: ['Yaklaşan seyahatin yok', 'No upcoming trips', 'Keine bevorstehenden Reisen'],
  TripsNothingpast: ['Geçmiş seyahatin yok', 'No past trips', 'Keine vergangenen Reisen'],
  TripsNothingrefund: ['İade ya da iptal edilen seyahatin yok', 'No cancelled trips', 'Keine stornierten Reisen'],
  TripsNothingreissue: ['Değiştirilen biletin yok', 'No changed tickets', 'Keine umgebuchten Tickets'],
  TripsNothingreservation: ['Bekleyen rezervasyonun yok', 'No reservations to pay', 'Keine offenen Reservierungen'],
  TripsNothingText: [
    'Yeni bir seyahat planlamaya ne dersin?',
    'How about planning your next trip?',
    'Wie wäre es mit einer neuen Reise?',
  ],
  TripsPrice: ['Satış fiyatı', 'Purchase price', 'Kaufpreis'],
  TripsSearch: ['Yeni bir seyahat ara', 'Find a trip', 'Reise suchen'],
  TripsSignIn: [
    'Seyahatlerini görmek için giriş yap',
    'Sign in to see your trips',
    'Melden Sie sich an, um Ihre Reisen zu sehen',
  ],
  TripsSignInText: [
    'Üye olmadan yaptığın rezervasyonları menüdeki “Rezervasyon sorgula” bölümünde bulursun.',
    'Bookings made without an account are under “Booking Control” in the menu.',
    'Buchungen ohne Konto finden Sie im Menü unter „Buchung abrufen“.',
  ],
  TripsNotCurrent: [
    'Güncel bilgileri alamadık. Son bildiklerimizi görüyorsun.',
    'We couldn’t get the latest details. This is what we knew last.',
    'Die neuesten Angaben konnten nicht geladen werden. Sie sehen den letzten bekannten Stand.',
  ],
  TripsNotFound: [
    'Bu kod ve soyadla bir kayıt bulamadık. İkisini ve yukarıda doğru seçeneğin (uçak, otobüs, otel) seçili olduğunu kontrol et.',
    'We found no booking with this code and surname. Please check both, and that the right option is selected above (flight, bus or hotel).',
    'Zu diesem Code und Nachnamen gibt es keine Buchung. Bitte prüfen Sie beides und ob oben das Richtige gewählt ist (Flug, Bus oder Hotel).',
  ],
  TripsCodeMissing: [
    'Lütfen rezervasyon kodunu gir.',
    'Please enter the booking code.',
    'Bitte geben Sie den Buchungscode ein.',
  ],
  TripsSurnameMissing: ['Lütfen soyadını gir.', 'Please enter the surname.', 'Bitte geben Sie den Nachnamen ein.'],
  MasterOpen: ['Aç', 'Open', 'Öffnen'],
  MasterClose: ['Kapat', 'Close', 'Schließen'],
  BusRefund: ['İptal ve iade', 'Cancel ticket', 'Stornieren'],
  HotelRefund: ['İptal ve iade', 'Cancel stay', 'Stornieren'],

  // Travel insurance of a booking
  ShoppingInsurancePolicyDownloadTextHepstar: [
    'Poliçeni indir: {0}',
    'Download your policy: {0}',
    'Police herunterladen: {0}',
  ],

  // Booking lookup
  UserYourSurname: ['Soyadın', 'Your surname', 'Ihr Nachname'],
  UserSearchReservation: ['Sorgula', 'Find booking', 'Buchung suchen'],
  FlightShowFlightDetails: ['Uçuş detayları', 'Flight details', 'Flugdetails'],
};
