import type { Texts } from '@/core/dictionary';

/** Turkish, English, German. */
export const texts: Texts = {
  // Passengers page
  FlightAllocating: [
    'Uçuşun senin için ayrılıyor…',
    'We’re holding your flight for you…',
    'Wir halten Ihren Flug für Sie bereit …',
  ],
  PaymentPaymentSummaryTotal: ['Toplam', 'Total', 'Gesamt'],

  // Fare packages and extra baggage
  FlightPackagesFlightPackages: ['paketleri', 'packages', '– Tarifpakete'],
  FlightPackagesFlightPackageCaption: ['Paketler ne sunar?', 'What do packages offer?', 'Was bieten die Pakete?'],
  FlightPackagesFlightPackageInformation: [
    'Aynı uçuşu farklı paketlerle alabilirsin. Paketler bagaj hakkı, koltuk seçimi, ikram ile iptal ve değişiklik koşullarında ayrılır. Seçtiğin paket tüm yolcular için geçerlidir.',
    'You can buy the same flight with different packages. They differ in baggage, seat choice, meals and the rules for refunds and changes. Your package applies to all passengers.',
    'Sie können denselben Flug mit verschiedenen Paketen buchen. Sie unterscheiden sich bei Gepäck, Sitzplatzwahl, Verpflegung und den Regeln für Erstattung und Umbuchung. Ihr Paket gilt für alle Reisenden.',
  ],
  FlightPackagesChangePackageDescription: [
    'Sana uyan paketi seç.',
    'Choose the package that suits you.',
    'Wählen Sie das passende Paket.',
  ],
  FlightWhatIsThis: ['Bu nedir?', 'What is this?', 'Was ist das?'],
  FlightPackagesOutboundFlightTitle: ['Gidiş uçuşu', 'Outbound flight', 'Hinflug'],
  FlightPackagesReturnFlightTitle: ['Dönüş uçuşu', 'Return flight', 'Rückflug'],
  FlightPackagesPackage: ['Paket:', 'Package:', 'Tarif:'],
  FlightPackagesOutboundPackagePrice: ['Gidiş paketi farkı', 'Outbound package', 'Paket Hinflug'],
  FlightPackagesReturnPackagePrice: ['Dönüş paketi farkı', 'Return package', 'Paket Rückflug'],
  FlightPackagesStandartPackage: ['Standart', 'Standard', 'Standard'],
  // Appended to the package number; the placeholder is removed
  FlightPackagesTravelFusionPackage: ['. Paket{0}', '. Package{0}', '. Paket{0}'],
  FlightPackagesStandardBaggageAllowance: ['Standart bagaj hakkı', 'Standard baggage allowance', 'Standardgepäck'],
  FlightPackagesExtraBaggageAllowance: ['{0} kg ek bagaj hakkı', '{0} kg more baggage', '{0} kg zusätzliches Gepäck'],
  FlightPackagesBaggageWithOnlyDimension: ['{0}x{1}x{2} {3}', '{0}x{1}x{2} {3}', '{0}x{1}x{2} {3}'],
  FlightCentimeter: ['cm', 'cm', 'cm'],
  FlightInch: ['inç', 'in', 'Zoll'],
  FlightPackagesStandardSeatSelection: ['Ücretsiz koltuk seçimi', 'Free seat choice', 'Kostenlose Sitzplatzwahl'],
  FlightFrontSeatChoice: ['Ön koltuk seçimi', 'Front seat choice', 'Sitzplatz vorne'],
  FlightPackagesFlyAdealMeal: ['Yemek dahil', 'Meal included', 'Mahlzeit inklusive'],
  FlightPackagesRefundableWithoutPenalty: ['Kesintisiz iade', 'Refund without a fee', 'Erstattung ohne Gebühr'],
  FlightPackagesRefundableWithPenalty: ['Kesintili iade', 'Refund for a fee', 'Erstattung gegen Gebühr'],
  FlightPackagesChangeableWithoutPenalty: ['Ücretsiz değişiklik', 'Free changes', 'Kostenlose Umbuchung'],
  FlightPackagesChangeableWithPenalty: ['Ücretli değişiklik', 'Changes for a fee', 'Umbuchung gegen Gebühr'],
  FlightPackagesPriorityBoarding: ['Öncelikli biniş', 'Priority boarding', 'Bevorzugtes Einsteigen'],
  FlightPackagesLoungeAccess: ['Lounge kullanımı', 'Lounge access', 'Lounge-Zugang'],
  FlightPackagesFastTrack: ['Hızlı geçiş', 'Fast track at security', 'Schnelle Sicherheitskontrolle'],
  FlightBaggageOptionsUpgradeYourBaggageAllowance: ['Ek bagaj', 'Extra baggage', 'Zusätzliches Gepäck'],
  FlightBaggageOptionsDontWantText: ['İstemiyorum', 'No, thanks', 'Nein, danke'],

  // Reservation page
  FlightReserving: ['Rezervasyonun yapılıyor…', 'Making your reservation…', 'Wir reservieren Ihren Flug …'],
  FlightOpeningReservation: [
    'Rezervasyonun açılıyor…',
    'We’re opening your reservation…',
    'Ihre Reservierung wird geöffnet …',
  ],
  FlightCampaignCodeFailed: [
    'Kampanya kodu uygulanırken bir hata oluştu.',
    'We couldn’t apply the code. Please check it and try again.',
    'Der Code konnte nicht eingelöst werden. Bitte prüfen Sie ihn und versuchen Sie es erneut.',
  ],
  PaymentReservationDoneNote: [
    'Rezervasyonun hazır. Ayrıntıları şu adrese gönderdik: {0}. Biletini almak için ödemeyi süresi dolmadan tamamla.',
    'Your reservation is made. We’ve sent the details to {0}. Please pay before it expires to get your ticket.',
    'Ihre Reservierung steht. Die Einzelheiten haben wir an {0} gesendet. Bitte bezahlen Sie vor Ablauf der Frist.',
  ],
  FlightReservationOver: [
    'Bu uçuş artık senin için ayrılmıyor. Güncel fiyatları görmek için yeniden ara.',
    'This flight is no longer held for you. Search again to see today’s prices.',
    'Dieser Flug ist nicht mehr für Sie reserviert. Suchen Sie erneut, um die aktuellen Preise zu sehen.',
  ],
  FlightSearchAgain: ['Yeniden ara', 'Search again', 'Erneut suchen'],
  FlightMakePaymentAndComplete: ['Ödemeyi şimdi tamamla', 'Pay now', 'Jetzt bezahlen'],
  UserPassport: ['Pasaport', 'Passport', 'Reisepass'],

  // Summary of the chosen flights
  MetadataTitleBookingDetails: ['Detaylar', 'Details', 'Details'],
  UserCCPointContinue: ['Devam et', 'Continue', 'Weiter'],
};
