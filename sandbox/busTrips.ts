import { chance } from './chance';
import { terminals } from './places';
import { distance } from './world';

export interface Operator {
  readonly name: string;
  /** How seats stand beside the aisle; some buses have a second deck. */
  readonly seating: '2+1' | '2+2';
  readonly hasTwoDecks: boolean;
  readonly price: number;
  /** Bits of what its seats have, and of what the bus has. */
  readonly comfort: readonly number[];
  readonly service: readonly number[];
  readonly isCancellable: boolean;
  /** It takes the fare itself. */
  readonly collectsFare: boolean;
  /** Provinces from and to which it runs the most. */
  readonly home: readonly string[];
}
const rows = `
Anadolu Yıldızı;2+1;1;16 64 128;2 16;cancel;İstanbul Ankara Eskişehir Kayseri
Başkent Konfor;2+1;1.35;32 64 128 256 1024;-1 1 2 16;cancel;Ankara İstanbul
Ege Rüzgârı;2+2;0.82;4 128;2;;İzmir Muğla Aydın Denizli
Erciyes Ekspres;2+1;0.95;16 128 256;2 16;cancel;Kayseri Nevşehir Ankara
Karadeniz Yolu;2+1;1.04;16 64 128;1 2 16 32;cancel;Trabzon Samsun Rize Ordu
Metro Turizm;2+1;1.1;16 64 128 512;2 16;cancel,collects;İstanbul Ankara İzmir Bursa Antalya
Toros Seyahat;2+1,decks;1.06;16 128 256;1 2 16;cancel;Antalya Adana Mersin Konya
Fırat Ekspres;2+2;0.78;128;16;;Gaziantep Diyarbakır Malatya Şanlıurfa`;
export const operators: readonly Operator[] = rows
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
const terminalWith = (id: string) => terminals.find((one) => one.id === id);

export interface Stop {
  readonly id: number;
  readonly stop: string;
  readonly city: string;
  readonly code: string;
}
/** Where buses halt in the big towns; the others have one terminal. */
const halts: Readonly<Record<string, readonly string[]>> = {
  'istanbul-anadolu': ['Dudullu Otogarı', 'Harem', 'Ataşehir Terminali'],
  'istanbul-avrupa': ['Esenler Otogarı', 'Alibeyköy Cep Otogarı'],
  ankara: ['AŞTİ', 'Etimesgut Terminali'],
  izmir: ['İzotaş', 'Bornova Terminali'],
  antalya: ['Antalya Otogarı', 'Kepez Terminali'],
};
const stopIn = ({ id, name, province }: Terminal, part: number): Stop => {
  const names = halts[id] ?? [`${name} Otogarı`];
  const at = Math.floor(part * names.length);
  return { id: terminals.findIndex((one) => one.id === id) * 10 + at, stop: names[at]!, city: province, code: id };
};

/** One bus on one day. */
export interface Trip {
  /** "ankara>kayseri>2026-12-24>Erciyes Ekspres>0930": the same bus has the same one whenever somebody looks. */
  readonly reference: string;
  readonly operator: Operator;
  readonly from: Stop;
  readonly to: Stop;
  /** By the clocks of Turkey. */
  readonly departure: string;
  readonly minutes: number;
  /** When the roads are full. */
  readonly longest: number;
  readonly fare: number;
  readonly halts: readonly { readonly name: string; readonly time: string }[];
}

const two = (value: number) => `${value}`.padStart(2, '0');
export const after = (time: string, minutes: number) =>
  new Date(Date.parse(`${time}Z`) + minutes * 60_000).toISOString().slice(0, 19);
export const nextDay = (day: string) => after(`${day}T00:00:00`, 1440).slice(0, 10);

/** Towns by the way, the nearest first. */
function townsBetween(from: Terminal, to: Terminal, whole: number) {
  const between = terminals.flatMap((town) => {
    const [near, far] = [distance(from, town), distance(town, to)];
    const isOnTheWay = near + far < whole * 1.03 && near > 60 && far > 60 && town.rating > 1;
    return isOnTheWay ? { name: town.name, part: near / whole } : [];
  });
  const names = new Set<string>();
  return between
    .sort((a, b) => a.part - b.part)
    .filter(({ name }) => !names.has(name) && names.add(name))
    .filter((_, at, all) => at % Math.ceil(all.length / 4) === 0);
}

/** All buses from terminal to terminal that start on a day. */
export function tripsOn(from: string, to: string, day: string): readonly Trip[] {
  const [start, end] = [terminalWith(from), terminalWith(to)];
  if (!start || !end || start.province === end.province) return [];
  const air = distance(start, end);
  const demand = start.rating * end.rating;
  const towns = townsBetween(start, end, air);
  return operators.flatMap((operator) => {
    const next = chance(`${from} ${to} ${operator.name}`);
    const isAtHome = [start, end].some(({ province }) => operator.home.includes(province));
    const share = next();
    if (!isAtHome && share > demand / 60) return [];
    const count = Math.max(1, Math.round((demand / 2.8) * (0.4 + 0.6 * next()) * (isAtHome ? 1 : 0.4)));
    const minutes = Math.round((air * 1.22 * (0.78 + next() * 0.1)) / 5) * 5 + 20;
    return Array.from({ length: count }, (_, at): Trip => {
      const minute = Math.floor(((at + next()) / count) * 96) * 15;
      const time = `${two(Math.floor(minute / 60))}${two(minute % 60)}`;
      const departure = `${day}T${time.slice(0, 2)}:${time.slice(2)}:00`;
      const today = chance(`${departure} ${from} ${to} ${operator.name}`);
      return {
        reference: [from, to, day, operator.name, time].join('>'),
        operator,
        from: stopIn(start, today()),
        to: stopIn(end, today()),
        departure,
        minutes,
        longest: Math.round((minutes * 1.08) / 5) * 5,
        fare: Math.round(((90 + air * 1.55) * operator.price * (0.92 + today() * 0.2)) / 10) * 10,
        halts: towns.map(({ name, part }) => ({ name, time: after(departure, Math.round((part * minutes) / 5) * 5) })),
      };
    }).filter((trip, at, all) => all.findIndex(({ reference }) => reference === trip.reference) === at);
  });
}
export function tripWith(reference: string): Trip | undefined {
  const [from = '', to = '', day = ''] = reference.split('>');
  return tripsOn(from, to, day).find((trip) => trip.reference === reference);
}

/** What can be bought as one: a bus, or two with a guaranteed change. */
export interface Journey {
  readonly legs: readonly Trip[];
  /** It starts after the midnight that ends the day asked for. */
  readonly isNextNight: boolean;
}
const hubs = ['ankara', 'izmir', 'kayseri', 'adana', 'samsun', 'istanbul-anadolu'];
/** Where few buses go all the way, two of them do it over a town between. */
function joined(from: string, to: string, day: string): readonly Journey[] {
  const [start, end] = [terminalWith(from), terminalWith(to)];
  if (!start || !end) return [];
  const whole = distance(start, end);
  const hub = hubs
    .flatMap((id) => terminalWith(id) ?? [])
    .filter((town) => ![start, end].some(({ province }) => province === town.province))
    .map((town) => ({ id: town.id, legs: [distance(start, town), distance(town, end)] as const }))
    .filter(({ legs: [a, b] }) => a > 80 && b > 80 && a + b < whole * 1.35)
    .sort((a, b) => a.legs[0] + a.legs[1] - b.legs[0] - b.legs[1])[0];
  if (!hub) return [];
  const onwards = [...tripsOn(hub.id, to, day), ...tripsOn(hub.id, to, nextDay(day))].sort((a, b) =>
    a.departure < b.departure ? -1 : 1,
  );
  const found = tripsOn(from, hub.id, day).flatMap((first) => {
    const arrival = after(first.departure, first.longest);
    const second = onwards.find(
      ({ departure, operator, from: { id } }) =>
        id === first.to.id &&
        operator !== first.operator &&
        departure >= after(arrival, 40) &&
        departure <= after(arrival, 240),
    );
    // The fare is taken by one of them alone, or by the agency
    const isSold = second && !first.operator.collectsFare && !second.operator.collectsFare;
    return isSold ? { legs: [first, second], isNextNight: false } : [];
  });
  return found.filter((_, at) => at % Math.ceil(found.length / 3) === 0);
}

/** What there is for a day: until three in the night that follows it. */
export function journeysOn(from: string, to: string, day: string): readonly Journey[] {
  const one = (trip: Trip, isNextNight: boolean): Journey => ({ legs: [trip], isNextNight });
  const direct = [
    ...tripsOn(from, to, day).map((trip) => one(trip, false)),
    ...tripsOn(from, to, nextDay(day)).flatMap((trip) => (trip.departure.slice(11, 13) < '03' ? one(trip, true) : [])),
  ];
  return direct.length < 20 ? [...direct, ...joined(from, to, day)] : direct;
}
