/** Names of months and days, January and Sunday first. */
export interface CalendarNames {
  readonly monthNames: readonly string[];
  readonly monthNamesShort: readonly string[];
  readonly dayNames: readonly string[];
  readonly dayNamesShort: readonly string[];
  /** Follows the day of the month: "5. März". */
  readonly ordinalMark?: string;
}
const words = (text: string) => text.split(' ');

export const calendar_tr: CalendarNames = {
  monthNames: words('Ocak Şubat Mart Nisan Mayıs Haziran Temmuz Ağustos Eylül Ekim Kasım Aralık'),
  monthNamesShort: words('Oca Şub Mar Nis May Haz Tem Ağu Eyl Eki Kas Ara'),
  dayNames: words('Pazar Pazartesi Salı Çarşamba Perşembe Cuma Cumartesi'),
  dayNamesShort: words('Paz Pzt Sal Çar Per Cum Cmt'),
};
/** Upper-case day names, without "İ". */
export const calendar_TR: CalendarNames = {
  ...calendar_tr,
  dayNames: words('PAZAR PAZARTESI SALI ÇARŞAMBA PERŞEMBE CUMA CUMARTESI'),
  dayNamesShort: words('PAZ PZT SAL ÇAR PER CUM CMT'),
};
export const calendar_en: CalendarNames = {
  monthNames: words('January February March April May June July August September October November December'),
  monthNamesShort: words('Jan Feb Mar Apr May June July Aug Sept Oct Nov Dec'),
  dayNames: words('Sunday Monday Tuesday Wednesday Thursday Friday Saturday'),
  dayNamesShort: words('Sun Mon Tue Wed Thu Fri Sat'),
};
export const calendar_de: CalendarNames = {
  monthNames: words('Januar Februar März April Mai Juni Juli August September Oktober November Dezember'),
  monthNamesShort: words('Jan Feb März Apr Mai Juni Juli Aug Sept Okt Nov Dez'),
  dayNames: words('Sonntag Montag Dienstag Mittwoch Donnerstag Freitag Samstag'),
  dayNamesShort: words('So Mo Di Mi Do Fr Sa'),
  ordinalMark: '.',
};

const calendars: { readonly [languageCode: string]: CalendarNames } = { tr: calendar_tr, de: calendar_de };
export const getCalendarNames = (languageCode?: string) => calendars[languageCode ?? ''] ?? calendar_en;

/** The localized parts of a day, "2026-03-05". */
export const getDateParts = (day: string, languageCode?: string) => {
  const names = getCalendarNames(languageCode);
  const date = new Date(`${day.slice(0, 10)}T00:00:00Z`);
  const [month, weekDay] = [date.getUTCMonth(), date.getUTCDay()];
  const number = date.getUTCDate();
  const ordinal = `${number}${names.ordinalMark ?? ''}`;
  return {
    day: number,
    month: names.monthNames[month],
    monthShort: names.monthNamesShort[month],
    /** "5 Mart", in German "5. März" */
    date: `${ordinal} ${names.monthNames[month]}`,
    dateShort: `${ordinal} ${names.monthNamesShort[month]}`,
    dayName: names.dayNames[weekDay],
    dayShort: names.dayNamesShort[weekDay],
    year: date.getUTCFullYear(),
  };
};
