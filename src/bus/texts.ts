import type { Texts } from '@/core/dictionary';

/** Turkish, English, German. */
export const texts: Texts = {
  // Results
  BusPleaseSelectDepartureBusTrip: ['Otobüs seferini seç', 'Choose your bus', 'Bus wählen'],
  BusNextNightTripsMobile: [
    '{0} gününü {1} gününe bağlayan gece, {2} tarihindeki seferler',
    'Buses on the night from {0} to {1}, {2}',
    'Busse in der Nacht von {0} auf {1}, {2}',
  ],
  BusSocialIsolation: ['Tekli koltuk', 'Single seats', 'Einzelsitze'],
  BusOnlineCancellationOptionExists: ['Online iptal edilebilir', 'Can be cancelled online', 'Online stornierbar'],
  BusOnlineCancellationOptionNotExists: ['Online iptal edilemez', 'No online cancellation', 'Nicht online stornierbar'],
  ZelviBusZelviTrip: ['Zelvi Otobüs', 'Zelvi Bus', 'Zelvi-Bus'],
  BusFeatureSeatAmenityNone: ['Standart koltuk', 'Standard seat', 'Standardsitz'],
  BusFeatureSeatAmenityRadio: ['Radyo', 'Radio', 'Radio'],
  BusFeatureSeatAmenityMusic: ['Müzik', 'Music', 'Musik'],
  BusFeatureSeatAmenityTV: ['Koltukta TV', 'TV at the seat', 'TV am Platz'],
  BusFeatureSeatAmenityEntertainment: ['Eğlence sistemi', 'Entertainment', 'Unterhaltung'],
  BusFeatureSeatAmenityRegularScreen: ['Koltuk ekranı', 'Screen at the seat', 'Bildschirm am Platz'],
  BusFeatureSeatAmenityLargeScreen: ['Büyük koltuk ekranı', 'Large screen at the seat', 'Großer Bildschirm am Platz'],
  BusFeatureSeatAmenityHeadphones: ['Kulaklık', 'Headphones', 'Kopfhörer'],
  BusFeatureSeatAmenityUSB: ['USB şarj', 'USB charging', 'USB-Anschluss'],
  BusFeatureSeatAmenityPowerOutlet: ['Priz', 'Power outlet', 'Steckdose'],
  BusFeatureSeatAmenityComfortableSeat: ['Rahat koltuk', 'Comfortable seat', 'Komfortsitz'],
  BusFeatureSeatAmenityMassage: ['Masajlı koltuk', 'Massage seat', 'Massagesitz'],
  BusFeatureGeneralAmenitySafeTravel: ['Güvenli seyahat', 'Safe travel', 'Sicheres Reisen'],
  BusFeatureGeneralAmenityNone: ['Ek hizmet yok', 'No extras', 'Keine Extras'],
  BusFeatureGeneralAmenityToilet: ['Tuvalet', 'Toilet', 'Toilette'],
  BusFeatureGeneralAmenityInternet: ['Wi-Fi', 'Wi-Fi', 'WLAN'],
  BusFeatureGeneralAmenityRadio: ['Radyo', 'Radio', 'Radio'],
  BusFeatureGeneralAmenityTV: ['TV', 'TV', 'TV'],
  BusFeatureGeneralAmenityBreakfast: ['İkram', 'Snacks', 'Snacks'],
  BusFeatureGeneralAmenityLunch: ['Yemek', 'Meal', 'Mahlzeit'],
  BusFeatureGeneralAmenityMobilePhoneAllowed: ['Telefon serbest', 'Phones allowed', 'Telefonieren erlaubt'],

  // Sorting and filtering
  BusBusCompanies: ['Otobüs firmaları', 'Bus companies', 'Busunternehmen'],
  BusFilteringTitleFeatures: ['Özellikler', 'Amenities', 'Ausstattung'],
  BusSeatPlan: ['Koltuk düzeni', 'Seating', 'Sitzplan'],
  BusFilteringTitleDeparture: ['Kalkış noktası', 'Boarding point', 'Einstieg'],
  BusFilteringTitleDestination: ['Varış noktası', 'Drop-off point', 'Ausstieg'],
  BusTimeframeNight: ['Gece', 'Night', 'Nacht'],
  BusTimeframeMorning: ['Sabah', 'Morning', 'Morgen'],
  BusTimeframeNoon: ['Öğle', 'Midday', 'Mittag'],
  BusTimeframeEvening: ['Akşam', 'Evening', 'Abend'],
  BusTimeframeNextNight: ['Ertesi gece', 'Next night', 'Nächste Nacht'],

  // Seat map
  BusSeatPlanDescription: [
    'En fazla 4 koltuk seçebilirsin. Boş bir koltuğa dokun ve yolcunun cinsiyetini seç.',
    'You can choose up to 4 seats. Tap a free seat and choose the passenger’s gender.',
    'Sie können bis zu 4 Plätze wählen. Tippen Sie auf einen freien Platz und wählen Sie das Geschlecht.',
  ],
  BusPleaseChooseSeats: ['Lütfen koltuk seç', 'Please choose a seat', 'Bitte Platz wählen'],
  BusSelectedSeats: ['Seçtiğin koltuklar', 'Your seats', 'Ihre Plätze'],
  BusIndicatorMale: ['Erkek', 'Male', 'Mann'],
  BusIndicatorFemale: ['Kadın', 'Female', 'Frau'],
  BusIndicatorSelectedSeat: ['Seçtiğin', 'Selected', 'Gewählt'],
  BusIndicatorEmptySeat: ['Boş', 'Free', 'Frei'],
  BusIndicatorNotAvailable: ['Satışa kapalı', 'Not for sale', 'Nicht buchbar'],
  BusShowOverPoints: ['Durakları göster', 'Show stops', 'Halte anzeigen'],
  PaymentInstallmentTotal: ['Toplam', 'Total', 'Gesamt'],
  BusApproveAndContinue: ['Onayla ve devam et', 'Confirm and continue', 'Bestätigen und weiter'],
  BusNotAvailableSeatsTextMobile: [
    'Bu koltuklar az önce satıldı: {0}. Lütfen başka koltuk seç.',
    'These seats have just been taken: {0}. Please choose others.',
    'Diese Plätze sind gerade vergeben worden: {0}. Bitte wählen Sie andere.',
  ],
  ZelviBusGenderNotSameError: [
    'İki otobüste de aynı sayıda ve aynı cinsiyetler için koltuk seçmelisin.',
    'Please choose the same number of seats, for the same genders, in both buses.',
    'Bitte wählen Sie in beiden Bussen gleich viele Plätze für dieselben Geschlechter.',
  ],

  // Booking page
  BusTotalPrice: ['Toplam fiyat', 'Total price', 'Gesamtpreis'],
  BusTicketDetailsWillBeSentAfterPaymentCompleted: [
    'Bilet bilgilerini ödemenin ardından bu adrese ve telefona göndereceğiz.',
    'We’ll send the ticket details here once you’ve paid.',
    'Nach der Zahlung senden wir die Ticketdaten an diese Kontaktdaten.',
  ],
  PaymentBusCompanyCollectsPaymentMobile: [
    'Bu seferin ödemesini otobüs firması kendi güvenli sayfasında alır.',
    'The bus company takes the payment on its own secure page.',
    'Die Zahlung nimmt das Busunternehmen auf seiner eigenen sicheren Seite entgegen.',
  ],
  PaymentMetroWarningMessage: [
    'Kart bilgilerini bir sonraki adımda gireceksin; taksit ve puan kullanılamaz.',
    'You’ll enter your card in the next step; installments and points aren’t available.',
    'Ihre Karte geben Sie im nächsten Schritt ein; Raten und Punkte sind nicht möglich.',
  ],
};
