import type { Texts } from '@/core/dictionary';

/** Sorting, filters, price calendar and price alarm: Turkish, English, German. */
export const refineTexts: Texts = {
  FlightReturnBeforeDeparture: [
    'Kalkış tarihi dönüş tarihinden sonra olamaz.',
    'The departure can’t be later than the return.',
    'Die Hinreise darf nicht nach der Rückreise liegen.',
  ],
  FlightMakeFlightOrder: ['Uçuşları sırala', 'Sort flights', 'Flüge sortieren'],
  FlightReturnDepartTime: ['Dönüş kalkış saati', 'Return departure time', 'Abflug der Rückreise'],
  FlightReturnArriveTime: ['Dönüş varış saati', 'Return arrival time', 'Ankunft der Rückreise'],
  FlightAirlineCompany: ['Havayolu', 'Airline', 'Fluggesellschaft'],
  FlightAirport: ['Havalimanı', 'Airport', 'Flughafen'],
  FlightAirline: ['Havayolu', 'Airline', 'Airline'],
  FlightTransfer: ['Aktarma', 'Stops', 'Stopps'],
  FlightTransfers: ['Aktarma havalimanları', 'Stopover airports', 'Umsteigeflughäfen'],
  FlightDirectFlights: ['Aktarmasız', 'Non-stop', 'Direkt'],
  FlightFilterBaggage: ['Bagaj', 'Baggage', 'Gepäck'],
  FlightFilterBaggageLabelText: ['{0} kg ve üzeri', '{0} kg or more', '{0} kg oder mehr'],
  FlightDuration: ['En uzun yolculuk süresi', 'Longest travel time', 'Längste Reisedauer'],

  // Price calendar
  FlightEstimatedDailyPricesText: ['Günlük tahmini fiyatlar', 'Estimated daily prices', 'Geschätzte Tagespreise'],
  FlightPriceChartDesc: [
    'Günlere göre tahmini fiyatları karşılaştır.',
    'Compare estimated prices by day.',
    'Geschätzte Preise nach Tagen vergleichen.',
  ],
  FlightPriceChartNoPrices: [
    'Bu günler için tahmini fiyat yok. Başka bir ay seç.',
    'There are no estimated prices for these days. Please choose another month.',
    'Für diese Tage gibt es keine geschätzten Preise. Bitte wählen Sie einen anderen Monat.',
  ],
  FlightPriceChartEarlierDays: ['Daha erken günler', 'Earlier days', 'Frühere Tage'],
  FlightPriceChartTotalPrice: ['Tahmini toplam', 'Estimated total', 'Geschätzter Gesamtpreis'],
  FlightPriceChartSearchButtonText: ['Uçuş ara', 'Search flights', 'Flüge suchen'],

  // Price alarm
  FlightFlightPriceAlarm: ['Fiyat alarmı', 'Price alarm', 'Preisalarm'],
  UserPriceAlarmFormTitle: ['Fiyat alarmı kur', 'Set a price alarm', 'Preisalarm einrichten'],
  // Shown after today's date
  UserPriceAlarmFormDescription: [
    'itibarıyla fiyatı takip ederiz, düştüğünde sana yazarız.',
    '– from today we’ll watch the fare and write to you when it drops.',
    '– ab heute beobachten wir den Preis und schreiben Ihnen, sobald er fällt.',
  ],
  UserYourEmailAddress: ['E-posta adresin', 'Your e-mail address', 'Ihre E-Mail-Adresse'],
  EmailSubscriptionEmailInputPlaceholder: ['ornek@eposta.com', 'name@example.com', 'name@beispiel.de'],
  UserPriceAlarmFormEmailInfo: [
    'Fiyat düştüğünde bu adrese yazarız.',
    'We’ll write to this address when the fare drops.',
    'An diese Adresse schreiben wir, sobald der Preis fällt.',
  ],
  UserPriceAlarmFormCreateAlarm: ['Alarmı kur', 'Set alarm', 'Alarm einrichten'],
  UserPriceAlarmSuccessTitle: ['Alarmın kuruldu', 'Your alarm is set', 'Ihr Alarm ist eingerichtet'],
  UserPriceAlarmSuccessDescription: [
    'Bu uçuşun fiyatını senin için takip ediyoruz.',
    'We’re watching the fare of this flight for you.',
    'Wir beobachten den Preis für Sie.',
  ],
  UserPriceAlarmSuccessDescription2: [
    'Fiyat düştüğünde haberi şu adrese göndereceğiz: {0}',
    'When it drops, we’ll write to {0}.',
    'Sobald er fällt, schreiben wir an {0}.',
  ],
};
