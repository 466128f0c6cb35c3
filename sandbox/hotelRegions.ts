/*
 * Lists the regions that can be searched like a town, with their names in three languages.
 */
import type { InLanguages } from './content/language';

interface Region {
  /**
   * Offered by the autocomplete as the row id and hashed there into its CityId, so a new id
   * changes that number too.
   */
  readonly id: string;
  readonly name: InLanguages;
  /**
   * Town ids, not display names. For Kapadokya, hotelSales.test.ts expects hotels from exactly
   * these towns.
   */
  readonly towns: readonly string[];
}
/** Holiday regions that span several towns. */
export const regions: readonly Region[] = [
  {
    id: 'kapadokya',
    name: { tr: 'Kapadokya', en: 'Cappadocia', de: 'Kappadokien' },
    towns: ['goreme', 'urgup', 'nevsehir', 'avanos'],
  },
  {
    id: 'ege-kiyilari',
    name: { tr: 'Ege Kıyıları', en: 'Aegean Coast', de: 'Ägäisküste' },
    towns: ['bodrum', 'cesme', 'kusadasi', 'alacati', 'didim', 'ayvalik', 'foca', 'datca'],
  },
  {
    id: 'turk-rivierasi',
    name: { tr: 'Türk Rivierası', en: 'Turkish Riviera', de: 'Türkische Riviera' },
    towns: ['antalya', 'belek', 'alanya', 'side', 'kemer', 'lara', 'kas'],
  },
  {
    id: 'dogu-karadeniz',
    name: { tr: 'Doğu Karadeniz', en: 'Eastern Black Sea', de: 'Östliche Schwarzmeerküste' },
    towns: ['trabzon', 'rize', 'uzungol', 'ayder'],
  },
];
