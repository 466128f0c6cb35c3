import type { Texts } from '@/core/dictionary';

/** Turkish, English, German. */
export const texts: Texts = {
  FlightChooseNewFlight: ['Yeni uçuşunu seç', 'Choose your new flight', 'Neuen Flug wählen'],
  FlightFound: ['{0} uçuş bulundu', 'Flights found: {0}', '{0} Flüge gefunden'],
  FlightPleaseSelectDepartureFlight: ['Gidiş uçuşunu seç', 'Choose your outbound flight', 'Hinflug wählen'],
  FlightPleaseSelectReturnFlight: ['Dönüş uçuşunu seç', 'Choose your return flight', 'Rückflug wählen'],
  FlightAskOnUserChangedReturnDate: [
    'Dönüş tarihini değiştirirsen yeniden arama yapılır. Gidiş uçuşunu seçtiysen yeniden seçmen gerekir. Devam edilsin mi?',
    'If you change the return date, we’ll search again. If you have chosen an outbound flight, you’ll need to choose it again. Continue?',
    'Wenn Sie das Rückreisedatum ändern, suchen wir neu. Haben Sie schon einen Hinflug gewählt, wählen Sie ihn noch einmal. Fortfahren?',
  ],
  FlightPriceChartSeeCheapest: ['En ucuz günleri gör', 'See the cheapest days', 'Günstigste Tage ansehen'],

  FlightStillSearching: [
    'Havayollarının fiyatlarını karşılaştırıyoruz…',
    'We’re comparing the airlines’ prices…',
    'Wir vergleichen die Preise der Fluggesellschaften …',
  ],
  FlightNoBusinessClass: [
    'Bu uçuşlarda Business sınıfı yer bulamadık. Ekonomi sınıfında ya da başka bir gün ara.',
    'We found no business class on these flights. Try economy or another day.',
    'Auf diesen Flügen gibt es keine Business-Class. Suchen Sie in der Economy oder an einem anderen Tag.',
  ],
  FlightNoFlights: ['Uçuş yok', 'No flights', 'Keine Flüge'],
  FlightChangeSearch: ['Aramayı değiştir', 'Change your search', 'Suche ändern'],
  FlightNoConnectingReturn: [
    'Bu gidişe uyan dönüş uçuşu yok',
    'No return flight fits this departure',
    'Zu diesem Hinflug passt kein Rückflug',
  ],
  FlightNoConnectingReturnText: [
    'Daha erken bir gidiş ya da başka bir dönüş günü seç.',
    'Choose an earlier outbound flight or another day to return.',
    'Wählen Sie einen früheren Hinflug oder einen anderen Rückreisetag.',
  ],
  FlightChooseOtherDeparture: ['Başka gidiş seç', 'Choose another outbound flight', 'Anderen Hinflug wählen'],

  // Sponsored card
  FlightQuorvanelSponsorTag: ['Sponsorlu', 'Sponsored', 'Gesponsert'],
  FlightQuorvanelPopupHeader: ['Quorvanel avantajları', 'The Quorvanel advantage', 'Ihre Vorteile mit Quorvanel'],
  FlightQuorvanelMessageMobile: [
    'Biletini doğrudan Quorvanel’den alırsın: koltuk seçimi, bagaj ve değişiklikler için tek adresin havayolunun kendisi olur. Fiyat ve koşullar Quorvanel’in sitesinde kesinleşir.',
    'You buy your ticket directly from Quorvanel: the airline takes care of your seat, baggage and changes. Price and conditions are confirmed on Quorvanel’s site.',
    'Sie kaufen Ihr Ticket direkt bei Quorvanel: Um Sitzplatz, Gepäck und Umbuchungen kümmert sich die Fluggesellschaft selbst. Preis und Bedingungen gelten wie auf der Website von Quorvanel.',
  ],
  FlightSponsorRedirectInformation: [
    'Satın almak için havayolunun sitesine geçersin.',
    'You’ll buy it on the airline’s own site.',
    'Sie buchen auf der Website der Fluggesellschaft.',
  ],
  FlightSponsorRedirect: ['Siteye git', 'Visit site', 'Zur Website'],
};
