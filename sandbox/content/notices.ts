/*
 * Supplies the short texts shown with prices, bookings and insurance quotes, in Turkish, English
 * and German. A caller picks an entry by key, then a language, and for a price message puts the
 * value in place of {0}. The percent sign belongs to the text because its position depends on the
 * language: 12 becomes %12 in Turkish and 12% in English. On the messages and notes, "as const
 * satisfies" checks that each entry has all three languages, yet keeps the exact keys in the type,
 * so a misspelt key fails to compile. Some texts contain tags or entities and must be rendered as
 * HTML.
 */
import type { InLanguages } from './language';

/** Above the first flight. "{0}": a price with its currency, or a percentage without "%". */
export const priceMessages = {
  dontMiss: {
    tr: 'Bu rotada uzun zamandır görmediğimiz bir fiyat: {0}. Kaçırma!',
    en: 'We haven’t seen a fare like this here for a while: {0}. Don’t miss it!',
    de: 'So günstig war diese Strecke lange nicht: {0}. Nicht verpassen!',
  },
  cheaper: {
    tr: 'Bugünkü en uygun fiyat, ortalamadan <b>%{0}</b> daha düşük.',
    en: 'Today’s best fare is <b>{0}%</b> below average.',
    de: 'Der beste Preis heute liegt <b>{0}&nbsp;%</b> unter dem Durchschnitt.',
  },
  zelvi: {
    tr: 'Zelvi Uçuş ile %{0} daha ucuza uçabilirsin.',
    en: 'Fly {0}% cheaper with a Zelvi Flight.',
    de: 'Mit einem Zelvi-Flug fliegen Sie {0} % günstiger.',
  },
  nextDay: {
    tr: 'Bir gün sonra uçarsan fiyat {0}.',
    en: 'One day later it costs {0}.',
    de: 'Einen Tag später kostet es {0}.',
  },
} as const satisfies Readonly<Record<string, InLanguages>>;

/** A note on a booking: a title and list items in HTML. */
export type Note = InLanguages<{ readonly title: string; readonly content: string }>;

/**
 * Each content is a run of list items without the list around them, so it has to be placed inside
 * a list element, and several notes can share one. The check-in note gives both limits, so it fits
 * domestic and international flights alike: for a departure at 10:00 the desks close at 09:15 or
 * 09:00. The other two hold only under a condition that the entry doesn't carry. lowCost says that
 * "this airline" charges for baggage, and passport assumes a trip abroad with a return: back on 10
 * March, the passport must be valid until at least 10 September.
 */
export const flightNotes = {
  checkin: {
    tr: {
      title: 'Check-in',
      content:
        '<li>Check-in bankoları yurt içi uçuşlarda kalkıştan 45, yurt dışı uçuşlarda 60 dakika önce kapanır.</li><li>Biniş kartını telefonunda gösterebilirsin.</li>',
    },
    en: {
      title: 'Check-in',
      content:
        '<li>Check-in desks close 45 minutes before domestic and 60 minutes before international flights.</li><li>You can show your boarding pass on your phone.</li>',
    },
    de: {
      title: 'Check-in',
      content:
        '<li>Die Schalter schließen 45 Minuten vor Inlands- und 60 Minuten vor Auslandsflügen.</li><li>Ihre Bordkarte können Sie auf dem Telefon zeigen.</li>',
    },
  },
  lowCost: {
    tr: {
      title: 'Bagaj',
      content:
        '<li>Bu havayolunda bagaj, koltuk seçimi ve ikram ücretlidir.</li><li>Kabine 40x30x15 cm boyutunda tek bir çanta alabilirsin.</li>',
    },
    en: {
      title: 'Baggage',
      content:
        '<li>This airline charges for baggage, seat choice and food.</li><li>You can take one bag of 40x30x15 cm on board.</li>',
    },
    de: {
      title: 'Gepäck',
      content:
        '<li>Bei dieser Fluggesellschaft kosten Gepäck, Sitzplatzwahl und Verpflegung extra.</li><li>An Bord dürfen Sie eine Tasche von 40x30x15 cm mitnehmen.</li>',
    },
  },
  passport: {
    tr: {
      title: 'Pasaport ve vize',
      content:
        '<li>Pasaportun dönüş tarihinden sonra en az 6 ay geçerli olmalı.</li><li>Gideceğin ve aktarma yapacağın ülkelerin vize kurallarını kontrol et.</li>',
    },
    en: {
      title: 'Passport and visa',
      content:
        '<li>Your passport must be valid for at least 6 months after your return.</li><li>Please check the visa rules of your destination and of the countries where you change planes.</li>',
    },
    de: {
      title: 'Pass und Visum',
      content:
        '<li>Ihr Pass muss nach der Rückkehr noch mindestens 6 Monate gültig sein.</li><li>Bitte prüfen Sie die Visumregeln Ihres Ziels und der Länder, in denen Sie umsteigen.</li>',
    },
  },
} as const satisfies Readonly<Record<string, Note>>;

/**
 * These entries have the same Note type as flightNotes, but their content is plain sentences
 * without list items, and the type can't tell the two forms apart because both are strings. Keep
 * to one form within this constant, so that its entries can be shown in the same way. The times
 * count back from departure: for a bus at 14:00 the passenger should be at the platform by 13:45.
 */
export const busNotes = {
  boarding: {
    tr: {
      title: 'Kalkış',
      content: 'Kalkıştan en az 15 dakika önce peronda ol. Kimliğini yanında bulundur; bilet çıktısı gerekmez.',
    },
    en: {
      title: 'Boarding',
      content:
        'Please be at the platform 15 minutes before departure with your ID. You don’t need to print the ticket.',
    },
    de: {
      title: 'Einstieg',
      content:
        'Seien Sie 15 Minuten vor der Abfahrt mit Ihrem Ausweis am Bussteig. Das Ticket müssen Sie nicht ausdrucken.',
    },
  },
  baggage: {
    tr: {
      title: 'Bagaj',
      content: 'Bagaj hakkın 30 kg’dır. Değerli eşyalarını yanına al; evcil hayvan kabul edilmez.',
    },
    en: {
      title: 'Baggage',
      content: 'You can take 30 kg. Please keep valuables with you; pets can’t travel.',
    },
    de: {
      title: 'Gepäck',
      content: 'Sie dürfen 30 kg mitnehmen. Behalten Sie Wertsachen bei sich; Haustiere fahren nicht mit.',
    },
  },
} as const satisfies Readonly<Record<string, Note>>;

/** Texts of a travel insurance quote. */
export const insurance: InLanguages<{
  /**
   * The position gives each sentence its role, and since all three are strings, swapping two of
   * them still compiles. The order is right, unseen, left, not left to right: the sentence about
   * the e-mail is the right one, the one about separate issue is unseen, and the acceptance of the
   * terms is the left one.
   */
  readonly declarations: readonly [right: string, unseen: string, left: string];
  readonly title: string;
  /**
   * Each language repeats the full set: three categories with three, two and two items. The type
   * doesn't compare lengths, so a cover added in one language alone would compile and leave the
   * others without it.
   */
  readonly categories: readonly {
    readonly title: string;
    /**
     * The amount is finished text with its currency, written '30,000 EUR' in English and '30.000
     * EUR' in Turkish and German. It can't be used for sums: Number gives NaN for either, and
     * parseFloat stops early and gives 30.
     */
    readonly items: readonly (readonly [cover: string, amount: string])[];
  }[];
}> = {
  tr: {
    declarations: [
      'Poliçen e-postana gelir.',
      'Sigorta, biletten ayrı olarak düzenlenir.',
      'Sigortayı eklediğinde koşullarını da kabul etmiş olursun.',
    ],
    title: 'Seyahat sigortası teminatları',
    categories: [
      {
        title: 'Sağlık',
        items: [
          ['Acil tıbbi tedavi', '30.000 EUR'],
          ['Tıbbi nakil', '30.000 EUR'],
          ['Acil diş tedavisi', '200 EUR'],
        ],
      },
      {
        title: 'Bagaj',
        items: [
          ['Kayıp bagaj', '500 EUR'],
          ['4 saati aşan bagaj gecikmesi', '150 EUR'],
        ],
      },
      {
        title: 'Yolculuk',
        items: [
          ['6 saati aşan uçuş gecikmesi', '100 EUR'],
          ['Hastalık nedeniyle vazgeçme', '750 EUR'],
        ],
      },
    ],
  },
  en: {
    declarations: [
      'The policy comes by e-mail.',
      'The insurance is issued apart from the ticket.',
      'By adding it you accept the insurer’s terms.',
    ],
    title: 'What the travel insurance covers',
    categories: [
      {
        title: 'Health',
        items: [
          ['Emergency treatment', '30,000 EUR'],
          ['Medical transport', '30,000 EUR'],
          ['Emergency dental treatment', '200 EUR'],
        ],
      },
      {
        title: 'Baggage',
        items: [
          ['Lost baggage', '500 EUR'],
          ['Baggage more than 4 hours late', '150 EUR'],
        ],
      },
      {
        title: 'Journey',
        items: [
          ['Flight more than 6 hours late', '100 EUR'],
          ['Cancellation because of illness', '750 EUR'],
        ],
      },
    ],
  },
  de: {
    declarations: [
      'Die Police kommt per E-Mail.',
      'Die Versicherung wird getrennt vom Ticket ausgestellt.',
      'Mit dem Hinzufügen akzeptieren Sie die Versicherungsbedingungen.',
    ],
    title: 'Leistungen der Reiseversicherung',
    categories: [
      {
        title: 'Gesundheit',
        items: [
          ['Notfallbehandlung', '30.000 EUR'],
          ['Krankentransport', '30.000 EUR'],
          ['Zahnärztliche Notfallbehandlung', '200 EUR'],
        ],
      },
      {
        title: 'Gepäck',
        items: [
          ['Verlorenes Gepäck', '500 EUR'],
          ['Gepäck mehr als 4 Stunden verspätet', '150 EUR'],
        ],
      },
      {
        title: 'Reise',
        items: [
          ['Flug mehr als 6 Stunden verspätet', '100 EUR'],
          ['Rücktritt wegen Krankheit', '750 EUR'],
        ],
      },
    ],
  },
};
