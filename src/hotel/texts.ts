import type { Texts } from '@/core/dictionary';

/** Turkish, English, German. */
export const texts: Texts = {
  // Results
  HotelSearchOrFilter: ['Sırala ve Filtrele', 'Sort and Filter', 'Sortieren und filtern'],
  HotelTotalPriceTextWithChild: [
    '{0} gece, {1} yetişkin, {2} çocuk için toplam',
    'Total (nights: {0}, adults: {1}, children: {2})',
    'Gesamtpreis (Nächte: {0}, Erwachsene: {1}, Kinder: {2})',
  ],
  HotelTotalPriceTextWithoutChild: [
    '{0} gece, {1} yetişkin için toplam',
    'Total (nights: {0}, adults: {1})',
    'Gesamtpreis (Nächte: {0}, Erwachsene: {1})',
  ],
  HotelTotalPriceTextForRooms: [
    '{0} gece, {1} oda, {2} misafir için toplam',
    'Total (nights: {0}, rooms: {1}, guests: {2})',
    'Gesamtpreis (Nächte: {0}, Zimmer: {1}, Gäste: {2})',
  ],
  HotelStillSearching: ['Oteller aranıyor…', 'Searching for hotels …', 'Hotels werden gesucht …'],
  HotelLoadMore: ['Daha fazla otel göster', 'Show more hotels', 'Weitere Hotels anzeigen'],
  HotelLongStayOffer: ['Uzun konaklama fırsatı', 'Long-stay offer', 'Rabatt für lange Aufenthalte'],
  HotelEarlyBooking: ['Erken rezervasyon indirimi', 'Early booking discount', 'Frühbucherrabatt'],
  HotelLastRoomCount: ['Kalan oda:', 'Rooms left:', 'Freie Zimmer:'],
  HotelOrderIsPartial: [
    'Otellerin bir kısmı yüklenemedi. Sıralama eksik olabilir.',
    'Some hotels couldn’t be loaded, so this order may be incomplete.',
    'Einige Hotels wurden nicht geladen. Die Reihenfolge ist womöglich unvollständig.',
  ],
  HotelPriceIncreasing: ['Fiyat (artan)', 'Price (low to high)', 'Preis (aufsteigend)'],
  HotelPriceDecreasing: ['Fiyat (azalan)', 'Price (high to low)', 'Preis (absteigend)'],
  HotelShowOnlyFreeCancellation: ['Sadece ücretsiz iptal', 'Free cancellation only', 'Nur mit kostenloser Stornierung'],
  HotelCustomerPoint: ['Misafir puanı', 'Guest rating', 'Gästebewertung'],
  FlightAny: ['Fark etmez', 'Any', 'Beliebig'],
  HotelXPointsAndAbove: ['puan ve üzeri', 'points and above', 'Punkte und mehr'],
  HotelStarCount: ['Yıldız sayısı', 'Stars', 'Sterne'],
  HotelStar: ['yıldız', 'stars', 'Sterne'],
  HotelOneStar: ['1 yıldız', '1 star', '1 Stern'],
  HotelNotGraded: ['Yıldızsız', 'No stars', 'Ohne Sterne'],
  HotelPriceRange: ['Fiyat aralığı', 'Price range', 'Preisspanne'],

  // Hotel and rooms
  HotelPictureOf: ['Fotoğraf {0} / {1}', 'Picture {0} of {1}', 'Bild {0} von {1}'],
  HotelReserveRoom: ['Odayı seç', 'Choose room', 'Zimmer wählen'],
  HotelHasFreeCancellationText: [
    'Planın değişirse rezervasyonunu ücret ödemeden iptal edebilirsin.',
    'If your plans change, you can cancel your reservation for free.',
    'Ändern sich Ihre Pläne, können Sie kostenlos stornieren.',
  ],
  HotelHasFreeCancellationTextUntilDate: [
    'Aşağıdaki tarihe kadar ücretsiz iptal edebilirsin. Sonrasında iptal ücretlidir.',
    'You can cancel for free until the date below. After that there’s a fee.',
    'Bis zum unten genannten Datum können Sie kostenlos stornieren. Danach fällt eine Gebühr an.',
  ],
  HotelCancellationAmount: ['İptal ücreti', 'Cancellation fee', 'Stornogebühr'],
  HotelCancellationDeadline: ['Ücretsiz iptal için son tarih', 'Free cancellation until', 'Kostenlos stornierbar bis'],
  HotelRoomAmenities: ['Oda Özellikleri', 'Room Amenities', 'Zimmerausstattung'],
  HotelDetailsWithUppercase: ['DETAYLAR', 'DETAILS', 'DETAILS'],
  HotelHotelAmenities: ['Otel Özellikleri', 'Hotel Amenities', 'Hotelausstattung'],
  HotelHotelOpportunities: ['Otel Kuralları', 'House Rules', 'Hausregeln'],
  HotelCheckinTime: ['Giriş saati', 'Check-in time', 'Check-in'],
  HotelCheckinRule: ['En erken {0}', 'From {0}', 'Ab {0} Uhr'],
  HotelCheckoutTime: ['Çıkış saati', 'Check-out time', 'Check-out'],
  HotelCheckoutRule: ['En geç {0}', 'Until {0}', 'Bis {0} Uhr'],
  HotelPet: ['Evcil hayvan', 'Pets', 'Haustiere'],
  HotelPetAllowed: ['Evcil hayvan kabul edilir.', 'Pets are welcome.', 'Haustiere sind willkommen.'],
  HotelPetNotAllowed: ['Evcil hayvan kabul edilmez.', 'Pets aren’t allowed.', 'Haustiere sind nicht erlaubt.'],
  HotelSmoking: ['Sigara', 'Smoking', 'Rauchen'],
  HotelSmokingAllowed: ['Sigara içilebilen alanlar var.', 'There are smoking areas.', 'Es gibt Raucherbereiche.'],
  HotelSmokingNotAllowed: ['Sigara içilmez.', 'No smoking.', 'Rauchen ist nicht erlaubt.'],
  HotelChildren: ['Çocuklar', 'Children', 'Kinder'],
  HotelMaxBabyAgeText: [
    '{0} yaşına kadar olan çocuklar bebek sayılır ve ücretsiz kalır.',
    'Children up to {0} count as babies and stay for free.',
    'Kinder bis {0} Jahre gelten als Babys und übernachten kostenlos.',
  ],
  HotelMaxChildAgeText: [
    '{0} yaşına kadar {1} çocuk ücretsiz kalır.',
    'Children up to age {0} who stay for free: {1}',
    'Kinder bis {0} Jahre, die kostenlos übernachten: {1}',
  ],

  // Guests page
  HotelAskingForRoom: ['Odanı otele soruyoruz…', 'Asking the hotel for your room …', 'Wir fragen Ihr Zimmer an …'],
  HotelReserving: ['Odan ayrılıyor…', 'Reserving your room …', 'Ihr Zimmer wird reserviert …'],
  HotelChildAge: ['{0} yaşında', 'Age {0}', '{0} Jahre'],
  HotelForChildrenBornAfterYear: [
    '{0} tarihinden sonra doğan çocuk için',
    'For a child born after {0}',
    'Für ein Kind, das nach dem {0} geboren ist',
  ],
  HotelChildrenAgesWarning: [
    'Lütfen her çocuğun doğum tarihini gir. Aramada seçtiğin yaşa uymuyorsa yeniden arama yap.',
    'Please enter each child’s date of birth. If it doesn’t fit the age you searched with, search again.',
    'Bitte geben Sie das Geburtsdatum jedes Kindes ein. Passt es nicht zum gesuchten Alter, suchen Sie bitte erneut.',
  ],
  HotelDoYouHaveAnySpecialRequests: ['Özel bir isteğin var mı?', 'Any special requests?', 'Besondere Wünsche?'],
  HotelBedOptions: ['Yatak tercihi', 'Beds', 'Betten'],
  HotelSelectABedOption: ['Yatak seç', 'Choose a bed', 'Bett wählen'],
  HotelSpecialRequestNote: [
    'İsteğini otele iletiriz; karşılanması otelin uygunluğuna bağlıdır.',
    'We’ll pass your request on; the hotel meets it if it can.',
    'Wir leiten Ihren Wunsch weiter; das Hotel erfüllt ihn nach Möglichkeit.',
  ],
  HotelSpecialRequestNotePlaceHolder: [
    'Örneğin: Geç saatte giriş yapacağız',
    'For example: We’ll arrive late',
    'Zum Beispiel: Wir kommen spät an',
  ],
  HotelReservationInfoTitle: ['Bilmen Gerekenler', 'Good to Know', 'Gut zu wissen'],
  HotelReservationInfo1: [
    'Girişte her misafirden geçerli bir kimlik ya da pasaport istenir.',
    'At check-in every guest needs a valid ID or passport.',
    'Beim Check-in braucht jeder Gast einen gültigen Ausweis.',
  ],
  HotelReservationInfo2: [
    'Minibar, otopark gibi ek hizmetlerin ücretini otelde ödersin.',
    'Extras such as the minibar or parking are paid at the hotel.',
    'Extras wie Minibar oder Parkplatz zahlen Sie im Hotel.',
  ],
  HotelReservationInfo3: [
    'Misafir bilgileri kimliktekiyle aynı olmalı; sonradan değiştirmek için canlı desteğe yaz.',
    'Names must match the guests’ IDs; contact our live support to change them later.',
    'Die Namen müssen mit den Ausweisen übereinstimmen; spätere Änderungen übernimmt unser Live-Support.',
  ],
  HotelAdultsOnly: [
    'Bu otel yalnızca yetişkin misafir kabul eder.',
    'This hotel is for adults only.',
    'Dieses Hotel nimmt nur Erwachsene auf.',
  ],
  HotelNoSingleMaleGuests: [
    'Bu otel tek başına erkek misafir kabul etmez.',
    'This hotel doesn’t accept men travelling alone.',
    'Dieses Hotel nimmt keine allein reisenden Männer auf.',
  ],
  HotelMarriageCertificateRequired: [
    'Otel, çiftlerden evlilik cüzdanı isteyebilir.',
    'The hotel may ask couples for a marriage certificate.',
    'Das Hotel kann von Paaren eine Heiratsurkunde verlangen.',
  ],
};
