import type { InLanguages } from './language';

export interface FlightCampaign {
  /** Days from today. */
  readonly begins: number;
  readonly ends: number;
  /** What a traveller types to get it. */
  readonly code?: string;
  readonly texts: InLanguages<{
    readonly brand: string;
    readonly title: string;
    readonly description: string;
    readonly advantage: string;
    readonly main: string;
  }>;
}

export const flightCampaigns: readonly FlightCampaign[] = [
  {
    begins: -20,
    ends: 12,
    code: 'HOSGELDIN',
    texts: {
      tr: {
        brand: 'Lormo',
        title: 'İlk biletine 150 TL indirim',
        description: 'Lormo’daki ilk yurt içi uçuşunda geçerli.',
        advantage: '150 TL indirim',
        main: '<p>Lormo’ya hoş geldin! İlk yurt içi uçak biletinde <strong>150 TL</strong> indirim kazanırsın.</p><ul><li>Kod: <strong>HOSGELDIN</strong></li><li>750 TL ve üzeri biletlerde, üye başına bir kez kullanılır.</li><li>Telefonunun onaylı olması gerekir.</li></ul>',
      },
      en: {
        brand: 'Lormo',
        title: '150 TL off your first ticket',
        description: 'For your first domestic flight with Lormo.',
        advantage: '150 TL off',
        main: '<p>Welcome to Lormo! Your first domestic flight is <strong>150 TL</strong> cheaper.</p><ul><li>Code: <strong>HOSGELDIN</strong></li><li>For tickets from 750 TL, once per member.</li><li>Your phone number must be verified.</li></ul>',
      },
      de: {
        brand: 'Lormo',
        title: '150 TL Rabatt auf Ihr erstes Ticket',
        description: 'Für Ihren ersten türkischen Inlandsflug mit Lormo.',
        advantage: '150 TL Rabatt',
        main: '<p>Willkommen bei Lormo! Ihr erster Inlandsflug kostet <strong>150 TL</strong> weniger.</p><ul><li>Code: <strong>HOSGELDIN</strong></li><li>Für Tickets ab 750 TL, einmal pro Mitglied.</li><li>Ihre Telefonnummer muss bestätigt sein.</li></ul>',
      },
    },
  },
  {
    begins: -3,
    ends: 0,
    code: 'HAFTASONU',
    texts: {
      tr: {
        brand: 'Hafta sonu uçuşları',
        title: 'Hafta sonuna özel 100 TL indirim',
        description: 'Cuma ve pazar arasındaki uçuşlarda geçerli.',
        advantage: '100 TL indirim',
        main: '<p>Cuma öğleden sonra ile pazar gecesi arasında kalkan uçuşlarda <strong>100 TL</strong> indirim.</p><ul><li>Kod: <strong>HAFTASONU</strong></li><li>Promosyon biletlerde de geçerlidir.</li></ul>',
      },
      en: {
        brand: 'Weekend flights',
        title: '100 TL off for the weekend',
        description: 'For flights between Friday and Sunday.',
        advantage: '100 TL off',
        main: '<p><strong>100 TL</strong> off flights that leave between Friday afternoon and Sunday night.</p><ul><li>Code: <strong>HAFTASONU</strong></li><li>Valid for promotional tickets too.</li></ul>',
      },
      de: {
        brand: 'Wochenendflüge',
        title: '100 TL Rabatt fürs Wochenende',
        description: 'Für Flüge von Freitag bis Sonntag.',
        advantage: '100 TL Rabatt',
        main: '<p><strong>100 TL</strong> Rabatt auf Flüge zwischen Freitagnachmittag und Sonntagnacht.</p><ul><li>Code: <strong>HAFTASONU</strong></li><li>Gilt auch für Aktionstickets.</li></ul>',
      },
    },
  },
  {
    begins: -10,
    ends: 25,
    texts: {
      tr: {
        brand: 'Avrupa uçuşları',
        title: 'Avrupa biletlerinde iki kat puan',
        description: 'Berlin, Londra, Roma ve daha fazlası.',
        advantage: 'İki kat puan',
        main: '<p>Avrupa’ya aldığın her gidiş-dönüş biletinde <strong>iki kat Lormo Puan</strong> kazanırsın. Kod gerekmez; puanların yolculuğundan sonra hesabına geçer.</p>',
      },
      en: {
        brand: 'Flights to Europe',
        title: 'Double points to Europe',
        description: 'Berlin, London, Rome and more.',
        advantage: 'Double points',
        main: '<p>Every round trip to Europe earns <strong>double Lormo Points</strong>. No code needed; the points arrive after your trip.</p>',
      },
      de: {
        brand: 'Flüge nach Europa',
        title: 'Doppelte Punkte nach Europa',
        description: 'Berlin, London, Rom und mehr.',
        advantage: 'Doppelte Punkte',
        main: '<p>Jeder Hin- und Rückflug nach Europa bringt <strong>doppelte Lormo-Punkte</strong>. Ein Code ist nicht nötig; die Punkte erhalten Sie nach der Reise.</p>',
      },
    },
  },
  {
    begins: 6,
    ends: 40,
    texts: {
      tr: {
        brand: 'Erken rezervasyon',
        title: 'Yaz biletlerinde erken rezervasyon',
        description: 'Yazı şimdiden planla.',
        advantage: 'Erken rezervasyon',
        main: '<p>Yaz uçuşlarını erken al, uygun fiyatı yakala.</p>',
      },
      en: {
        brand: 'Early booking',
        title: 'Book your summer early',
        description: 'Plan your summer now.',
        advantage: 'Early booking',
        main: '<p>Buy your summer flights early and catch the good fares.</p>',
      },
      de: {
        brand: 'Frühbucher',
        title: 'Den Sommer früh buchen',
        description: 'Planen Sie schon jetzt den Sommer.',
        advantage: 'Frühbucher',
        main: '<p>Buchen Sie Ihre Sommerflüge früh und sichern Sie sich gute Preise.</p>',
      },
    },
  },
  {
    begins: -70,
    ends: -9,
    texts: {
      tr: {
        brand: 'Öğrenci biletleri',
        title: 'Öğrencilere yurt içi uçuşlarda indirim',
        description: 'Yeni döneme uçarak başla.',
        advantage: '%15 indirim',
        main: '<p>12-24 yaş arası öğrencilere yurt içi uçuşlarda <strong>%15</strong> indirim sunduk. Yeni dönem kampanyalarını kaçırma.</p>',
      },
      en: {
        brand: 'Student tickets',
        title: 'Domestic flights cheaper for students',
        description: 'Fly into the new term.',
        advantage: '15% off',
        main: '<p>Students from 12 to 24 got <strong>15%</strong> off domestic flights. Don’t miss the offers of the next term.</p>',
      },
      de: {
        brand: 'Tickets für Studierende',
        title: 'Günstigere Inlandsflüge für Studierende',
        description: 'Mit dem Flugzeug ins neue Semester.',
        advantage: '15 % Rabatt',
        main: '<p>Studierende von 12 bis 24 Jahren erhielten <strong>15 %</strong> Rabatt auf Inlandsflüge. Das nächste Angebot kommt zum neuen Semester.</p>',
      },
    },
  },
  {
    begins: -120,
    ends: -45,
    texts: {
      tr: {
        brand: 'Ege ve Akdeniz',
        title: 'Sahillere 499 TL’den başlayan biletler',
        description: 'Bodrum, Dalaman, Antalya.',
        advantage: '499 TL’den',
        main: '<p>Yaz boyunca Bodrum, Dalaman ve Antalya uçuşları <strong>499 TL</strong>’den başladı.</p>',
      },
      en: {
        brand: 'Aegean and Mediterranean',
        title: 'To the coast from 499 TL',
        description: 'Bodrum, Dalaman, Antalya.',
        advantage: 'From 499 TL',
        main: '<p>All summer long flights to Bodrum, Dalaman and Antalya began at <strong>499 TL</strong>.</p>',
      },
      de: {
        brand: 'Ägäis und Mittelmeer',
        title: 'An die Küste ab 499 TL',
        description: 'Bodrum, Dalaman, Antalya.',
        advantage: 'Ab 499 TL',
        main: '<p>Den ganzen Sommer gab es Flüge nach Bodrum, Dalaman und Antalya ab <strong>499 TL</strong>.</p>',
      },
    },
  },
];

/** Offers of other firms; each member gets a code of their own. */
export interface PartnerCampaign {
  readonly id: number;
  /** The codes begin with it. */
  readonly prefix: string;
  readonly texts: InLanguages<{
    readonly title: string;
    readonly content: string;
    readonly button: string;
    readonly menu: string;
  }>;
}

export const partnerCampaigns: readonly PartnerCampaign[] = [
  {
    id: 11,
    prefix: 'PARK',
    texts: {
      tr: {
        title: 'Havalimanı otoparkında %20 indirim',
        content: 'Arabanı havalimanına bırak, yolculuğuna rahat başla. Kodunu otopark girişinde göstermen yeterli.',
        button: 'Kodumu al',
        menu: 'Otopark İndirimi',
      },
      en: {
        title: '20% off airport parking',
        content: 'Leave your car at the airport and start relaxed. Just show your code at the entrance.',
        button: 'Get my code',
        menu: 'Parking Discount',
      },
      de: {
        title: '20 % Rabatt beim Parken am Flughafen',
        content: 'Lassen Sie Ihr Auto am Flughafen und starten Sie entspannt. Zeigen Sie Ihren Code an der Einfahrt.',
        button: 'Code holen',
        menu: 'Parkrabatt',
      },
    },
  },
  {
    id: 12,
    prefix: 'ARAC',
    texts: {
      tr: {
        title: 'Araç kiralamada bir gün bizden',
        content: 'Üç gün ve üzeri kiralamalarda bir gün ücretsiz. Kodunu kiralama sayfasında gir; 30 gün geçerlidir.',
        button: 'Kodumu al',
        menu: 'Araç Kiralama Fırsatı',
      },
      en: {
        title: 'One rental day on us',
        content:
          'Rent a car for three days or more and one is free. Enter your code when you book; it’s valid for 30 days.',
        button: 'Get my code',
        menu: 'Car Rental Offer',
      },
      de: {
        title: 'Ein Miettag geht auf uns',
        content:
          'Mieten Sie ein Auto für drei Tage oder länger, ist einer gratis. Geben Sie den Code bei der Buchung ein; er gilt 30 Tage.',
        button: 'Code holen',
        menu: 'Mietwagenangebot',
      },
    },
  },
];

/** What the info button beside the campaign-code field explains. */
export const discountPage: InLanguages = {
  tr: '<p>İndirim kuponu, uçak biletini daha uygun fiyata almanı sağlayan bir koddur.</p><ul><li>Kodunu aramadan önce buraya yaz; fiyatlar indirimli görünür.</li><li>Kodlar üyelere özeldir; bazıları için telefonunun onaylı olması gerekir.</li><li>Bir bilette yalnızca bir kod kullanılır.</li><li>Güncel kodları <strong>Kampanyalar</strong> sayfasında bulursun.</li></ul>',
  en: '<p>A campaign code makes your flight ticket cheaper.</p><ul><li>Enter it here before you search and you’ll see the reduced prices.</li><li>Codes are for members; some need a verified phone number.</li><li>One code per ticket.</li><li>You’ll find the current codes under <strong>Campaigns</strong>.</li></ul>',
  de: '<p>Mit einem Aktionscode wird Ihr Flugticket günstiger.</p><ul><li>Geben Sie ihn vor der Suche hier ein; dann sehen Sie die ermäßigten Preise.</li><li>Codes sind für Mitglieder; für manche muss Ihre Telefonnummer bestätigt sein.</li><li>Pro Ticket gilt ein Code.</li><li>Aktuelle Codes finden Sie unter <strong>Aktionen</strong>.</li></ul>',
};
