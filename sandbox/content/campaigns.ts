/*
 * Holds the wording and terms of the agency's offers as constant data, with Turkish, English and
 * German side by side in each entry. Flight campaigns carry a window counted in days from today,
 * so their state doesn't age: the list keeps showing running, coming and past offers whatever the
 * date. They share one public code or need none, while partner offers carry a prefix for codes
 * that differ per member. The help text for the code field states the rules the flight codes rely
 * on: membership, one code per ticket and, for some, a verified phone.
 */
import type { InLanguages } from './language';

/**
 * The state of a campaign isn't stored; it follows from the two offsets. If today is day 100,
 * begins -20 and ends 12 mean day 80 to day 112, so the campaign is running. Begins 6 lies on day
 * 106 and is still to come, and ends -9 was day 91 and is over. Keep begins no greater than ends,
 * as all the entries do.
 */
export interface FlightCampaign {
  /** Days from today. */
  readonly begins: number;
  /**
   * Also counted in days from today, so 0 means that today is the last date and a negative number
   * means that the campaign has ended. The family campaign uses 0 to show an offer at its very
   * end.
   */
  readonly ends: number;
  /**
   * Left out when the offer needs no code, as with the double points to Europe, so handle
   * undefined before showing or comparing it. The codes present in the list differ from one
   * another, but brand and window don't: two campaigns share the brand Lormo, and two run from -10
   * to 25.
   */
  readonly code?: string;
  /**
   * The terms live in these texts and nowhere else as data: there is no field for a percentage, an
   * age limit or a route. A changed discount therefore has to be edited by hand in each language,
   * wherever title, advantage and main mention it.
   */
  readonly texts: InLanguages<{
    /**
     * A short heading for the offer or its group, not a key: the 10% and the 20% campaign both use
     * Lormo here.
     */
    readonly brand: string;
    /**
     * Plain text without tags, unlike main. Percentages follow the language: %10 in Turkish, 10%
     * in English and 10 % with a space in German.
     */
    readonly title: string;
    /**
     * One plain sentence that narrows the offer down, for example to members, to tickets with a
     * child or to a verified phone. The full conditions are in main.
     */
    readonly description: string;
    /**
     * The gain in two or three words, such as 10% off or double points. It repeats the number from
     * main, so the two must change together.
     */
    readonly advantage: string;
    /**
     * HTML with paragraphs, lists and bold text, so it has to be rendered as markup, and a literal
     * ampersand or angle bracket must be escaped. Where a running campaign has a code, this text
     * spells it out again in all three languages; changing code alone would leave readers with the
     * old one.
     */
    readonly main: string;
  }>;
}

/**
 * The entries cover the possible states: four have begun and not yet ended, one begins in 6 days,
 * and two are over. Wording follows state: the two past campaigns speak in the past tense, so
 * moving their window into the present means rewriting main too. The family discount needs a child
 * from 2 to 11, so a family whose one child is an infant under 2 doesn't meet its terms, though
 * once it applies it covers all passengers.
 */
export const flightCampaigns: readonly FlightCampaign[] = [
  {
    begins: -20,
    ends: 12,
    code: 'LORMO10',
    texts: {
      tr: {
        brand: 'Lormo',
        title: 'Uçak biletinde %10 indirim',
        description: 'Üyelere özel, tüm havayollarında geçerli.',
        advantage: '%10 indirim',
        main: '<p>Yurt içi ve yurt dışı uçuşlarda <strong>%10</strong> indirim kazan.</p><ul><li>Kod: <strong>LORMO10</strong></li><li>Giriş yap, kodu aramadan önce ya da ödeme sayfasında yaz.</li></ul>',
      },
      en: {
        brand: 'Lormo',
        title: '10% off your flight',
        description: 'For members, with every airline.',
        advantage: '10% off',
        main: '<p>Get <strong>10%</strong> off domestic and international flights.</p><ul><li>Code: <strong>LORMO10</strong></li><li>Sign in and enter it before you search or on the payment page.</li></ul>',
      },
      de: {
        brand: 'Lormo',
        title: '10 % Rabatt auf Ihren Flug',
        description: 'Für Mitglieder, bei allen Fluggesellschaften.',
        advantage: '10 % Rabatt',
        main: '<p>Sie erhalten <strong>10 %</strong> Rabatt auf Inlands- und Auslandsflüge.</p><ul><li>Code: <strong>LORMO10</strong></li><li>Melden Sie sich an und geben Sie ihn vor der Suche oder auf der Zahlungsseite ein.</li></ul>',
      },
    },
  },
  {
    begins: -3,
    ends: 0,
    code: 'AILE15',
    texts: {
      tr: {
        brand: 'Ailece seyahat',
        title: 'Çocuğunla uç, %15 az öde',
        description: 'En az bir çocukla aldığın biletlerde geçerli.',
        advantage: '%15 indirim',
        main: '<p>2-11 yaş arası en az bir çocukla uçan ailelere <strong>%15</strong> indirim.</p><ul><li>Kod: <strong>AILE15</strong></li><li>İndirim tüm yolcular için geçerlidir.</li></ul>',
      },
      en: {
        brand: 'Family trips',
        title: 'Fly with your child, pay 15% less',
        description: 'For tickets with at least one child.',
        advantage: '15% off',
        main: '<p><strong>15%</strong> off for families who fly with at least one child from 2 to 11.</p><ul><li>Code: <strong>AILE15</strong></li><li>The discount applies to all passengers.</li></ul>',
      },
      de: {
        brand: 'Familienreisen',
        title: 'Mit Kind fliegen, 15 % sparen',
        description: 'Für Tickets mit mindestens einem Kind.',
        advantage: '15 % Rabatt',
        main: '<p><strong>15 %</strong> Rabatt für Familien, die mit mindestens einem Kind von 2 bis 11 Jahren fliegen.</p><ul><li>Code: <strong>AILE15</strong></li><li>Der Rabatt gilt für alle Reisenden.</li></ul>',
      },
    },
  },
  {
    begins: -10,
    ends: 25,
    code: 'TELEFON20',
    texts: {
      tr: {
        brand: 'Lormo',
        title: 'Telefonunu onayla, %20 kazan',
        description: 'Telefonu onaylı üyelere özel.',
        advantage: '%20 indirim',
        main: '<p>Hesap sayfanda cep telefonunu onayla, uçak biletinde <strong>%20</strong> indirim kazan.</p><ul><li>Kod: <strong>TELEFON20</strong></li></ul>',
      },
      en: {
        brand: 'Lormo',
        title: 'Verify your phone and save 20%',
        description: 'For members with a verified phone.',
        advantage: '20% off',
        main: '<p>Verify your mobile phone on your account page and get <strong>20%</strong> off your flight.</p><ul><li>Code: <strong>TELEFON20</strong></li></ul>',
      },
      de: {
        brand: 'Lormo',
        title: 'Telefon bestätigen und 20 % sparen',
        description: 'Für Mitglieder mit bestätigter Telefonnummer.',
        advantage: '20 % Rabatt',
        main: '<p>Bestätigen Sie Ihre Mobilnummer auf Ihrer Kontoseite und erhalten Sie <strong>20 %</strong> Rabatt auf Ihren Flug.</p><ul><li>Code: <strong>TELEFON20</strong></li></ul>',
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
        title: 'Cheaper domestic flights for students',
        description: 'Fly into the new term.',
        advantage: '15% off',
        main: '<p>Students from 12 to 24 got <strong>15%</strong> off domestic flights. Don’t miss the offers of the next term.</p>',
      },
      de: {
        brand: 'Schüler und Studierende',
        title: 'Günstigere Inlandsflüge für Schüler und Studierende',
        description: 'Mit dem Flugzeug ins neue Semester.',
        advantage: '15 % Rabatt',
        main: '<p>Schüler und Studierende von 12 bis 24 Jahren erhielten <strong>15 %</strong> Rabatt auf Inlandsflüge. Das nächste Angebot kommt zum neuen Semester.</p>',
      },
    },
  },
  {
    begins: -120,
    ends: -45,
    code: 'BAHAR',
    texts: {
      tr: {
        brand: 'Bahar fırsatı',
        title: 'Bahar uçuşlarında %25 indirim',
        description: 'Ege ve Akdeniz sahillerine.',
        advantage: '%25 indirim',
        main: '<p>Bahar boyunca Bodrum, Dalaman ve Antalya uçuşlarında <strong>%25</strong> indirim sunduk.</p>',
      },
      en: {
        brand: 'Spring deal',
        title: '25% off spring flights',
        description: 'To the Aegean and Mediterranean coast.',
        advantage: '25% off',
        main: '<p>All spring long, flights to Bodrum, Dalaman and Antalya were <strong>25%</strong> cheaper.</p>',
      },
      de: {
        brand: 'Frühlingsangebot',
        title: '25 % Rabatt auf Frühlingsflüge',
        description: 'An die Ägäis und das Mittelmeer.',
        advantage: '25 % Rabatt',
        main: '<p>Den ganzen Frühling waren Flüge nach Bodrum, Dalaman und Antalya <strong>25 %</strong> günstiger.</p>',
      },
    },
  },
];

/** A partner's campaign; each member gets a personal code. */
export interface PartnerCampaign {
  /**
   * Has to stay unique in the list. Unlike a flight campaign, a partner's offer has this number as
   * its identity, since its texts and code prefix may be reworded.
   */
  readonly id: number;
  /**
   * Marks a personal code as belonging to this offer. The texts speak of "your code" and never
   * quote the prefix, so it can change without touching them.
   */
  readonly prefix: string;
  /**
   * There are no begins and ends here: a partner campaign has no window as data. A time limit can
   * stand only in the wording, like the 30 days of the car rental code.
   */
  readonly texts: InLanguages<{
    readonly title: string;
    /**
     * Plain text, in contrast to main of a flight campaign, so tags written here would not match
     * the other entries. It tells the member where the code is used: at the car park's entrance or
     * when booking the car.
     */
    readonly content: string;
    /**
     * Label of the action that gets the member a code. Both offers use the same words, so it can't
     * tell them apart.
     */
    readonly button: string;
    /**
     * A shorter name of the offer than title, for places with little room. It leaves out the
     * terms: the parking entry drops its 20%.
     */
    readonly menu: string;
  }>;
}

/**
 * Numbers inside the texts are the only record of the terms, so keep the three languages in step.
 * In the rental offer a three-day booking reaches the minimum and one day is free, which leaves
 * two to pay; a two-day booking gets nothing.
 */
export const partnerCampaigns: readonly PartnerCampaign[] = [
  {
    id: 11,
    prefix: 'PARK',
    texts: {
      tr: {
        title: 'Havalimanı otoparkında %20 indirim',
        content: 'Arabanı havalimanına bırak, yolculuğuna rahat başla. Kodunu otopark girişinde göstermen yeterli.',
        button: 'Kodumu al',
        menu: 'Otopark indirimi',
      },
      en: {
        title: '20% off airport parking',
        content: 'Leave your car at the airport and start your trip relaxed. Just show your code at the entrance.',
        button: 'Get my code',
        menu: 'Parking discount',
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
        menu: 'Araç kiralama fırsatı',
      },
      en: {
        title: 'One rental day on us',
        content:
          'Rent a car for three days or more and one is free. Enter your code when you book; it’s valid for 30 days.',
        button: 'Get my code',
        menu: 'Car rental offer',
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

/** Help text for the campaign-code field. */
export const discountPage: InLanguages = {
  tr: '<p>Kampanya kodu, uçak biletini daha uygun fiyata almanı sağlayan bir koddur.</p><ul><li>Kodunu aramadan önce buraya yaz; fiyatlar indirimli görünür.</li><li>Kodlar üyelere özeldir; bazıları için telefonunun onaylı olması gerekir.</li><li>Bir bilette yalnızca bir kod kullanılır.</li><li>Güncel kodları <strong>Kampanyalar</strong> sayfasında bulursun.</li></ul>',
  en: '<p>A campaign code makes your flight ticket cheaper.</p><ul><li>Enter it here before you search and you’ll see the reduced prices.</li><li>Codes are for members; some need a verified phone number.</li><li>One code per ticket.</li><li>You’ll find the current codes under <strong>Campaigns</strong>.</li></ul>',
  de: '<p>Mit einem Aktionscode wird Ihr Flugticket günstiger.</p><ul><li>Geben Sie ihn vor der Suche hier ein; dann sehen Sie die ermäßigten Preise.</li><li>Codes sind für Mitglieder; für manche muss Ihre Telefonnummer bestätigt sein.</li><li>Pro Ticket gilt ein Code.</li><li>Aktuelle Codes finden Sie unter <strong>Aktionen</strong>.</li></ul>',
};
