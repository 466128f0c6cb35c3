import type { Texts } from '@/core/dictionary';

/** Turkish, English, German. */
export const texts: Texts = {
  // Bottom bar
  MetadataNavigatorSearchMobile: ['Arama yap', 'Search', 'Suche'],
  MetadataNavigatorAccountMobile: ['Hesabım', 'Account', 'Konto'],
  MetadataNavigatorMenuMobile: ['Menü', 'Menu', 'Menü'],

  // Place picker
  LabelPlaceNotFound: ['Böyle bir yer bulamadık', 'We found no such place', 'Diesen Ort haben wir nicht gefunden'],
  LabelPlaceHint: [
    'Aradığın yerin ilk harflerini yaz.',
    'Type the first letters of the place.',
    'Geben Sie die ersten Buchstaben des Ortes ein.',
  ],
  LabelPlaceNotFoundText: [
    'Yazımı kontrol et ya da yakındaki bir şehri dene.',
    'Check the spelling or try a city nearby.',
    'Prüfen Sie die Schreibweise oder versuchen Sie es mit einer Stadt in der Nähe.',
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
    'Start und Ziel dürfen nicht gleich sein.',
  ],
  FlightCampaignCodeMissing: [
    'İndirim kodunu girmelisin.',
    'Please enter your campaign code.',
    'Bitte geben Sie Ihren Aktionscode ein.',
  ],
  FlightCampaignCodeValidation: ['İndirim Kupon Kodu ', 'Please fill campaign code', 'Aktionscode'],

  // Bus form
  MetadataTitleBusTripSearch: ['Otobüs ara', 'Search buses', 'Busse suchen'],
  BaseToday: ['Bugün', 'Today', 'Heute'],
  BaseTomorrow: ['Yarın', 'Tomorrow', 'Morgen'],

  // Hotel form
  HotelSearchPlaceHolder: ['Şehir, bölge ya da otel ara', 'City, region or hotel', 'Stadt, Region oder Hotel'],
  HotelFindHotels: ['Otel ara', 'Search hotels', 'Hotels suchen'],
  HotelSelectGuestCount: ['Kaç kişi kalacak?', 'Who’s staying?', 'Wie viele Gäste?'],
  HotelChildAgeText: ['{0}. çocuğun yaşı', 'Age of child {0}', 'Alter von Kind {0}'],
  HotelPleaseIndicateChildrenAges: [
    'Lütfen her çocuğun yaşını seç.',
    'Please choose the age of each child.',
    'Bitte wählen Sie das Alter jedes Kindes.',
  ],
  HotelSelect: ['Seç', 'Select', 'Wählen'],
};
