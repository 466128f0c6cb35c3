/*
 * Generates bus trips between towns and combines them into journeys. Nothing is stored: random
 * numbers seeded with towns, operator and departure give the same trips for the same question, so
 * a trip can be found again from its reference alone. That holds only while the seeds, the order
 * of the draws and the data of operators and terminals stay as they are. Searches start with
 * direct trips and add connections through a hub when there are few.
 */
import { terminals } from './places';
import { seededRandom } from './seededRandom';
import { getDistance } from './world';

interface Operator {
  readonly name: string;
  /** Seats on either side of the aisle. */
  readonly seating: '2+1' | '2+2';
  readonly hasTwoDecks: boolean;
  /**
   * Factor on the fare: 1.35 makes it 35% dearer.
   */
  readonly price: number;
  /** Bit flags for amenities of the seats; `service`: of the bus. */
  readonly comfort: readonly number[];
  readonly service: readonly number[];
  readonly isCancellable: boolean;
  /** Instead of the agency. */
  readonly collectsFare: boolean;
  /** Provinces with the most departures. */
  readonly home: readonly string[];
}
/**
 * Fields: name; seating and decks; price; comfort; service; ways; home. Spaces separate the items
 * of a list, so a province with a space in its name would be split.
 */
const rows = `
Anadolu Yıldızı;2+1;1;16 64 128;2 16;cancel;İstanbul Ankara Eskişehir Kayseri
Başkent Konfor;2+1;1.35;32 64 128 256 1024;-1 1 2 16;cancel;Ankara İstanbul
Ege Rüzgârı;2+2;0.82;4 128;2;;İzmir Muğla Aydın Denizli
Erciyes Ekspres;2+1;0.95;16 128 256;2 16;cancel;Kayseri Nevşehir Ankara
Karadeniz Yolu;2+1;1.04;16 64 128;1 2 16 32;cancel;Trabzon Samsun Rize Ordu
Metro Turizm;2+1;1.1;16 64 128 512;2 16;cancel,collects;İstanbul Ankara İzmir Bursa Antalya
Toros Seyahat;2+1,decks;1.06;16 128 256;1 2 16;cancel;Antalya Adana Mersin Konya
Fırat Ekspres;2+2;0.78;128;16;;Gaziantep Diyarbakır Malatya Şanlıurfa`;
const operators: readonly Operator[] = rows
  .trim()
  .split('\n')
  .map((row) => {
    const [name = '', seating = '', price, comfort = '', service = '', ways = '', home = ''] = row.split(';');
    return {
      name,
      seating: seating.startsWith('2+1') ? '2+1' : '2+2',
      hasTwoDecks: seating.includes('decks'),
      price: Number(price),
      comfort: comfort.split(' ').map(Number),
      service: service.split(' ').map(Number),
      isCancellable: ways.includes('cancel'),
      collectsFare: ways.includes('collects'),
      home: home.split(' '),
    };
  });

type Terminal = (typeof terminals)[number];
const findTerminal = (id: string) => terminals.find((one) => one.id === id);

export interface Stop {
  readonly id: number;
  readonly stop: string;
  readonly city: string;
  readonly code: string;
}
/** Terminals of the big cities; other towns have one. */
const terminalNames: Readonly<Record<string, readonly string[]>> = {
  'istanbul-anadolu': ['Dudullu Otogarı', 'Harem', 'Ataşehir Terminali'],
  'istanbul-avrupa': ['Esenler Otogarı', 'Alibeyköy Cep Otogarı'],
  ankara: ['AŞTİ', 'Etimesgut Terminali'],
  izmir: ['İzotaş', 'Bornova Terminali'],
  antalya: ['Antalya Otogarı', 'Kepez Terminali'],
};
/**
 * `part` must be below 1, or the index runs past the names: 0.5 of three names picks the second.
 * The id is the terminal's position times ten plus the stop's, so it changes with the order of
 * `terminals` and leaves room for ten stops each.
 */
const createStop = ({ id, name, province }: Terminal, part: number): Stop => {
  const names = terminalNames[id] ?? [`${name} Otogarı`];
  const at = Math.floor(part * names.length);
  return { id: terminals.findIndex((one) => one.id === id) * 10 + at, stop: names[at]!, city: province, code: id };
};

/** One bus on one day. */
export interface Trip {
  /** The same in every search: "ankara>kayseri>2026-12-24>Erciyes Ekspres>0930". */
  readonly reference: string;
  readonly operator: Operator;
  readonly from: Stop;
  readonly to: Stop;
  /** In Turkish time. */
  readonly departure: string;
  readonly minutes: number;
  /** Minutes in heavy traffic. */
  readonly maxMinutes: number;
  readonly fare: number;
  readonly stopovers: readonly { readonly name: string; readonly time: string }[];
}

const padTwo = (value: number) => `${value}`.padStart(2, '0');
/**
 * Reads the local time as UTC and writes it back the same way, so the machine's time zone and
 * clock changes have no effect. Minutes past midnight move the date; an unreadable time throws.
 */
export const addMinutes = (time: string, minutes: number) =>
  new Date(Date.parse(`${time}Z`) + minutes * 60_000).toISOString().slice(0, 19);
export const nextDay = (day: string) => addMinutes(`${day}T00:00:00`, 1440).slice(0, 10);

/** Towns along the route, nearest first. */
function findTownsBetween(from: Terminal, to: Terminal, whole: number) {
  // The detour through a town must stay under 3%: near and far add up to less than 309 for a
  // distance of 300.
  const between = terminals.flatMap((town) => {
    const [near, far] = [getDistance(from, town), getDistance(town, to)];
    const isOnTheWay = near + far < whole * 1.03 && near > 60 && far > 60 && town.rating > 1;
    return isOnTheWay ? { name: town.name, part: near / whole } : [];
  });
  // `add` returns the set, which is truthy, so the first town of each name stays. Thinning then
  // leaves at most four: of nine, the first, fourth and seventh.
  const names = new Set<string>();
  return between
    .sort((a, b) => a.part - b.part)
    .filter(({ name }) => !names.has(name) && names.add(name))
    .filter((_, at, all) => at % Math.ceil(all.length / 4) === 0);
}

/** Direct buses only. */
export function findTrips(from: string, to: string, day: string): readonly Trip[] {
  const [start, end] = [findTerminal(from), findTerminal(to)];
  if (!start || !end || start.province === end.province) return [];
  const distance = getDistance(start, end);
  const demand = start.rating * end.rating;
  const towns = findTownsBetween(start, end, distance);
  return operators.flatMap((operator) => {
    // Seeded without the day, so an operator's timetable is the same every day. The draws must
    // keep their order, because an extra one would shift all that follow.
    const next = seededRandom(`${from} ${to} ${operator.name}`);
    const isAtHome = [start, end].some(({ province }) => operator.home.includes(province));
    const share = next();
    if (!isAtHome && share > demand / 60) return [];
    // A demand of 28 gives 4 to 10 buses at home and 2 to 4 elsewhere.
    const count = Math.max(1, Math.round((demand / 2.8) * (0.4 + 0.6 * next()) * (isAtHome ? 1 : 0.4)));
    const minutes = Math.round((distance * 1.22 * (0.78 + next() * 0.1)) / 5) * 5 + 20;
    // Each bus draws a quarter hour from its own share of the 88 between 2:00 and 23:45: with four
    // buses, the second at a draw of 0.5 gets 10:15. Neighbours can still meet in one quarter hour
    // and then have the same reference, so the filter at the end keeps the first.
    return Array.from({ length: count }, (_, at): Trip => {
      // From 2:00 on, so that all of tomorrow's tickets are sold with a cancellation guarantee
      const minute = 120 + Math.floor(((at + next()) / count) * 88) * 15;
      const time = `${padTwo(Math.floor(minute / 60))}${padTwo(minute % 60)}`;
      const departure = `${day}T${time.slice(0, 2)}:${time.slice(2)}:00`;
      // Seeded with the day, so stops and fares vary by date. The draws follow the order of the
      // fields: both stops, then the fare, which is 650 to 800 for a distance of 400 at price 1.
      const today = seededRandom(`${departure} ${from} ${to} ${operator.name}`);
      return {
        reference: [from, to, day, operator.name, time].join('>'),
        operator,
        from: createStop(start, today()),
        to: createStop(end, today()),
        departure,
        minutes,
        maxMinutes: Math.round((minutes * 1.08) / 5) * 5,
        fare: Math.round(((90 + distance * 1.55) * operator.price * (0.92 + today() * 0.2)) / 10) * 10,
        stopovers: towns.map(({ name, part }) => ({
          name,
          time: addMinutes(departure, Math.round((part * minutes) / 5) * 5),
        })),
      };
    }).filter((trip, at, all) => all.findIndex(({ reference }) => reference === trip.reference) === at);
  });
}
export function findTrip(reference: string): Trip | undefined {
  // Generates the day's trips again and compares the whole reference, so one with an unknown
  // terminal or an unused time gives undefined.
  const [from = '', to = '', day = ''] = reference.split('>');
  return findTrips(from, to, day).find((trip) => trip.reference === reference);
}

/** A bus, or two with a guaranteed connection, sold as one trip. */
export interface Journey {
  readonly legs: readonly Trip[];
  /** Departs in the night after the requested day. */
  readonly isNextNight: boolean;
}
const hubs = ['ankara', 'izmir', 'kayseri', 'adana', 'samsun', 'istanbul-anadolu'];
/** Combines two buses via a hub if there are few direct ones. */
function findConnections(from: string, to: string, day: string): readonly Journey[] {
  const [start, end] = [findTerminal(from), findTerminal(to)];
  if (!start || !end) return [];
  const whole = getDistance(start, end);
  // Takes the hub with the shortest total way. Both legs must be over 80 and together under 135%
  // of the direct distance, so under 540 for 400.
  const hub = hubs
    .flatMap((id) => findTerminal(id) ?? [])
    .filter((town) => ![start, end].some(({ province }) => province === town.province))
    .map((town) => ({ id: town.id, legs: [getDistance(start, town), getDistance(town, end)] as const }))
    .filter(({ legs: [a, b] }) => a > 80 && b > 80 && a + b < whole * 1.35)
    .sort((a, b) => a.legs[0] + a.legs[1] - b.legs[0] - b.legs[1])[0];
  if (!hub) return [];
  // Sorted so that `find` meets the earliest bus first. The next day is included for first legs
  // that arrive late.
  const onwards = [...findTrips(hub.id, to, day), ...findTrips(hub.id, to, nextDay(day))].sort((a, b) =>
    a.departure < b.departure ? -1 : 1,
  );
  const found = findTrips(from, hub.id, day).flatMap((first) => {
    // Reckons with heavy traffic so that the connection holds. A bus at 8:30 with 330 minutes
    // arrives at 14:00, and the second must leave the same stop between 14:40 and 18:00.
    const arrival = addMinutes(first.departure, first.maxMinutes);
    const second = onwards.find(
      ({ departure, operator, from: { id } }) =>
        id === first.to.id &&
        operator !== first.operator &&
        departure >= addMinutes(arrival, 40) &&
        departure <= addMinutes(arrival, 240),
    );
    // Companies that collect the fare can't be combined
    const isSold = second && !first.operator.collectsFare && !second.operator.collectsFare;
    return isSold ? { legs: [first, second], isNextNight: false } : [];
  });
  // Leaves at most three, spread over the day: of seven, the first, fourth and seventh.
  return found.filter((_, at) => at % Math.ceil(found.length / 3) === 0);
}

/** Finds the trips of a day, which lasts until three the next morning. */
export function findJourneys(from: string, to: string, day: string): readonly Journey[] {
  const createJourney = (trip: Trip, isNextNight: boolean): Journey => ({ legs: [trip], isNextNight });
  // Buses start at 2:00, so the next day only adds those from 2:00 to 2:45.
  const direct = [
    ...findTrips(from, to, day).map((trip) => createJourney(trip, false)),
    ...findTrips(from, to, nextDay(day)).flatMap((trip) =>
      trip.departure.slice(11, 13) < '03' ? createJourney(trip, true) : [],
    ),
  ];
  return direct.length < 20 ? [...direct, ...findConnections(from, to, day)] : direct;
}
