/*
 * Builds the agency's static pages and maps URL paths to them. Longer texts come from the
 * neighbouring modules; the question lists are first turned into one HTML string per language.
 * Pages with a path per language spread a shared title and content and add the language, while the
 * legal pages and the blog have one path for all languages. Lookup is by exact string, including a
 * final /mobil or slash, and an unknown path gives undefined. Everything is built once, when the
 * module loads.
 */
import { about, blog, visa } from './about';
import { type FaqEntry, faq, membership } from './help';
import type { InLanguages, Language } from './language';
import { cardStorage, privacy, terms, zelviTerms } from './legal';

/**
 * Local to this module, where it hides the browser's global type of the same name. Title and
 * content hold all languages even when the path fixes one, so whoever serves the page still has to
 * pick.
 */
interface Document {
  /**
   * Plain text, whereas content is HTML.
   */
  readonly title: InLanguages;
  readonly content: InLanguages;
  /** Set if the URL determines it; otherwise the browser's language. */
  readonly language?: Language;
}
/**
 * Turns a question list into page content, keeping the order of the list. An empty list gives an
 * empty string per language. It has to stand above help and member, which call it while the module
 * loads; a const can't be used before its declaration has run.
 */
const answers = (list: readonly FaqEntry[]): InLanguages => {
  // The computed key picks one language from an entry and unpacks its pair. For 'en', the first
  // FAQ entry becomes an h2 heading with the question, directly followed by the answer's own
  // paragraph; entries are separated by a line break. Nothing is escaped, so a question containing
  // an ampersand or angle bracket must already be written as HTML.
  const of = (language: Language) =>
    list.map(({ [language]: [question, answer] }) => `<h2>${question}</h2>${answer}`).join('\n');
  // Walks the list once per language, so the three strings have the same questions in the same
  // order.
  return { tr: of('tr'), en: of('en'), de: of('de') };
};

/**
 * Spread into three paths below, one per language. The spread copies just the outer object: all
 * three pages share this title and content, so an edit here reaches each of them.
 */
const help = {
  title: { tr: 'Sıkça sorulan sorular', en: 'Frequently asked questions', de: 'Häufige Fragen' },
  content: answers(faq),
};
/**
 * Same construction as help, but from the membership questions, so the two pages never mix their
 * entries.
 */
const member = {
  title: { tr: 'Lormo üyeliği', en: 'Lormo membership', de: 'Lormo-Mitgliedschaft' },
  content: answers(membership),
};
const company = { title: { tr: 'Lormo hakkında', en: 'About Lormo', de: 'Über Lormo' }, content: about };
const visas = { title: { tr: 'Vize hizmetleri', en: 'Visa services', de: 'Visaservice' }, content: visa };
/**
 * Kept apart from the general terms of service, since it covers the two-ticket journeys with a
 * guaranteed connection that the FAQ explains.
 */
const connections = {
  title: { tr: 'Zelvi Uçuş koşulları', en: 'Zelvi Flight terms', de: 'Bedingungen für Zelvi-Flüge' },
  content: zelviTerms,
};

/** The agency's pages by path. */
export const documents: Readonly<Record<string, Document>> = {
  '/sikca-sorulan-sorular': { ...help, language: 'tr' },
  '/frequently-asked-questions/mobil': { ...help, language: 'en' },
  '/hgf/mobil': { ...help, language: 'de' },
  '/sss-uyelik/mobil': { ...member, language: 'tr' },
  '/faq-membership/mobil': { ...member, language: 'en' },
  '/hakkimizda/mobil': { ...company, language: 'tr' },
  '/about-us/mobil': { ...company, language: 'en' },
  '/vize-islemleri/mobil': { ...visas, language: 'tr' },
  '/visa-operations/mobil': { ...visas, language: 'en' },
  '/zelvi-ucus-kosullari': { ...connections, language: 'tr' },
  '/zelvi-flight-terms': { ...connections, language: 'en' },
  '/privacy-policy': {
    title: { tr: 'Gizlilik politikası', en: 'Privacy policy', de: 'Datenschutzerklärung' },
    content: privacy,
  },
  '/terms-of-service': {
    title: { tr: 'Kullanım koşulları', en: 'Terms of service', de: 'Nutzungsbedingungen' },
    content: terms,
  },
  '/card-storage-agreement': {
    title: { tr: 'Kart saklama sözleşmesi', en: 'Card storage agreement', de: 'Vereinbarung zur Kartenspeicherung' },
    content: cardStorage,
  },
  '/blog/': { title: { tr: 'Lormo Blog', en: 'Lormo Blog', de: 'Lormo-Blog' }, content: blog },
};
