/*
 * Gives a contact form and the details beside it their wording in three languages. Each language
 * is a complete set, so a reader of one never needs a value from another. Contact details are
 * repeated per language rather than shared, because their notation differs; a new number or
 * address has to be entered three times.
 */
import type { InLanguages } from './language';

/** The contact page: the agency's details and the subjects to choose from. */
export const contact: InLanguages<{
  /**
   * Heading of the form, whereas title heads the agency's details. Turkish addresses the reader
   * informally and German formally, as in the other texts.
   */
  readonly formTitle: string;
  readonly title: string;
  /**
   * The English and German versions add the country, which the Turkish one leaves out.
   */
  readonly address: string;
  /**
   * Written for display. Turkish uses the domestic form with a leading 0; English and German
   * replace that 0 with +90 for callers from abroad. The fax number follows the same pattern.
   */
  readonly telephone: string;
  /**
   * Differs by language in the part before the @ sign, so it can't be taken from another
   * language's entry.
   */
  readonly email: string;
  readonly fax: string;
  /** Placeholder of the subject list. */
  readonly prompt: string;
  /**
   * Seven subjects per language in the same order, with no identifier of their own. Position is
   * the one link between translations: index 3 is cancellation and refund in all three. Insert,
   * remove or move a subject in every language at once.
   */
  readonly subjects: readonly string[];
  /**
   * The catch-all choice is kept out of subjects, so code that builds the list has to add it
   * itself, and the length of subjects doesn't count it.
   */
  readonly other: string;
}> = {
  tr: {
    formTitle: 'Bize yaz, sana dönelim',
    title: 'İletişim bilgileri',
    address: 'Büyükdere Cad. No: 100, 34394 Şişli / İstanbul',
    telephone: '0850 000 00 00',
    email: 'destek@lormo.example',
    fax: '0212 000 00 00',
    prompt: 'Konu seç',
    subjects: [
      'Uçak bileti',
      'Otobüs bileti',
      'Otel rezervasyonu',
      'İptal ve iade',
      'Bilet değişikliği',
      'Ödeme ve fatura',
      'Lormo Puan ve üyelik',
    ],
    other: 'Diğer',
  },
  en: {
    formTitle: 'Write to us',
    title: 'Contact details',
    address: 'Büyükdere Cad. No: 100, 34394 Şişli / Istanbul, Türkiye',
    telephone: '+90 850 000 00 00',
    email: 'support@lormo.example',
    fax: '+90 212 000 00 00',
    prompt: 'Choose a subject',
    subjects: [
      'Flight ticket',
      'Bus ticket',
      'Hotel reservation',
      'Cancellation and refund',
      'Change of a ticket',
      'Payment and invoice',
      'Lormo Points and membership',
    ],
    other: 'Something else',
  },
  de: {
    formTitle: 'Schreiben Sie uns',
    title: 'Kontaktdaten',
    address: 'Büyükdere Cad. No: 100, 34394 Şişli / Istanbul, Türkei',
    telephone: '+90 850 000 00 00',
    email: 'hilfe@lormo.example',
    fax: '+90 212 000 00 00',
    prompt: 'Thema wählen',
    subjects: [
      'Flugticket',
      'Busticket',
      'Hotelreservierung',
      'Stornierung und Erstattung',
      'Umbuchung',
      'Zahlung und Rechnung',
      'Lormo-Punkte und Mitgliedschaft',
    ],
    other: 'Sonstiges',
  },
};
