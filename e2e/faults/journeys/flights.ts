import { labels } from '../../labels';
import { back, expireSession, type Journey, menu, pick, reload, see, seeSuccess, signIn, tap, type } from '../steps';

const flight = /\d\d:\d\d - \d\d:\d\d/;
const passengers = /^Yolcu bilgileri$|Bu sayfayı hazırlıyoruz/;
const search = [tap(labels.searchFlights), see(flight)];

export const journeys: readonly Journey[] = [
  {
    name: 'one way',
    steps: [...search, tap(flight), see(passengers)],
    instead: [tap('Kalkış ve varışı değiştir'), tap(labels.searchFlights), see('ESB - SAW'), see(flight)],
  },
  {
    name: 'round trip',
    steps: [
      tap('Gidiş-dönüş'),
      ...search,
      tap(flight),
      see('Dönüş uçuşunu seç'),
      tap(/^Dönüş uçuşu: /),
      see(passengers),
    ],
  },
  {
    name: 'abroad',
    steps: [
      ...pick(/^Nereden/, 'Nereden', 'ist', /\(IST\)/),
      ...pick(/^Nereye/, 'Nereye', 'heathrow', /\(LHR\)/),
      tap('Gidiş-dönüş'),
      ...search,
      tap(flight),
      see(passengers),
    ],
    instead: [...pick(/^Nereye/, 'Nereye', 'antalya', /\(AYT\)/), see(/Antalya.*AYT/)],
  },
  {
    name: 'sort and filter',
    steps: [
      ...search,
      tap(/^Sonraki gün/),
      see(flight),
      ...[tap('Sırala'), tap('Fiyat (azalan)'), tap(labels.apply), see(flight)],
      ...[tap('Filtrele'), tap('Havayolu'), tap(/^Pegasus/), tap(labels.apply), see(/^(AJet|AnadoluJet)/)],
    ],
  },
  {
    name: 'price calendar',
    steps: [...search, tap('En ucuz günleri gör'), tap(/^[\d.]+\sTL \d\d \S+$/), tap('Uçuş ara'), see(flight)],
  },
  {
    name: 'price alarm',
    steps: [
      ...search,
      tap('Fiyat alarmı'),
      type('E-posta adresin', 'deniz@example.com'),
      tap('Alarmı kur'),
      see(/^Kampanya ve fırsatları/),
      tap('Alarmı kur'),
      seeSuccess('Alarmın kuruldu'),
    ],
  },
  {
    name: 'member after a reload',
    steps: [
      ...signIn,
      ...menu('Türk lirası', 'Euro', labels.apply),
      reload,
      ...[...menu(), see(/Ayşe Yılmaz/), see(/^\d+(\.\d+)?$/), back],
      ...search,
      see(/\d\sEUR$/),
    ],
  },
  { name: 'currency', steps: [...signIn, ...menu('Türk lirası', 'Euro', labels.apply), ...search, see(/\d\sEUR$/)] },
  { name: 'after an hour', steps: [...signIn, expireSession, ...search, tap(flight), see(passengers)] },
  {
    name: 'language after an hour',
    steps: [...signIn, expireSession, ...menu('Türkçe', 'English', labels.apply), tap('Search flights'), see(flight)],
  },
  {
    name: 'campaign code',
    steps: [...signIn, ...menu('Kampanya kodu kullan'), type('Kampanya kodu', 'LORMO10'), ...search],
  },
];
