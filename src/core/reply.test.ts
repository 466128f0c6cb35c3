import {
  amount,
  boolean,
  completeList,
  id,
  isSameId,
  list,
  localTime,
  number,
  plainText,
  type Reader,
  readBody,
  record,
  required,
  string,
  timestamp,
  transform,
  unknown,
  withDefault,
} from './reply';

test.each<[string, Reader<unknown>, unknown, unknown]>([
  ['keeps the type of an id', id, '48210370', '48210370'],
  ['keeps a numeric id', id, 48210370, 48210370],
  ['reads a number as a string', string, 123456, '123456'],
  ['reads a price as a string', amount, '1250.50', 1250.5],
  ['drops a negative price', amount, -1, undefined],
  ['keeps a negative refund', number, -1, -1],
  ['drops a price with a currency', amount, '1139.99 TL', undefined],
  ['removes a rounding error', number, 1139.9900000000002, 1139.99],
  ['drops an empty number', number, '', undefined],
  ['reads 1 as true', boolean, 1, true],
  ['reads "false" as false', boolean, 'false', false],
  ['drops any other string as a boolean', boolean, 'no', undefined],
  ['strips HTML from a name', plainText, '<b>Mavi &amp; Co</b>', 'Mavi & Co'],
  ['separates paragraphs, but no styles', plainText, '<p>1 <b>gece</b>, 2 kişi</p><br/>Vergi', '1 gece, 2 kişi Vergi'],
  ['adds the T to a time', localTime, '2026-12-25 07:40', '2026-12-25T07:40'],
  ['reads a Turkish date', localTime, '25.12.2026 07:40:00', '2026-12-25T07:40:00'],
  ['ignores the zone of a local time', localTime, '2026-12-25T07:40:00.0000000+03:00', '2026-12-25T07:40:00'],
  ['drops the empty date', localTime, '0001-01-01T00:00:00', undefined],
  ['keeps the zone of a timestamp', timestamp, '2026-12-25T07:40:00.1234567Z', '2026-12-25T07:40:00.123Z'],
  ['keeps any value', unknown, { Code: [7] }, { Code: [7] }],
  ['treats null as absent', unknown, null, undefined],
])('%s', (_, read, value, expected) => {
  expect(read(value)).toEqual(expected);
});

const Room = record({ Name: string, Price: required(amount), Photos: withDefault(list(string), []) });

test('an unreadable field counts as absent and is reported', () => {
  const { value, problem } = readBody(() => Room({ Name: ['Suite'], Price: 900, Photos: 'none', New: {} }));
  expect(value).toEqual({ Price: 900, Photos: [] });
  expect(problem).toBe("Name can't be read");
  expect(readBody(() => Room({ Name: null, Price: 900 })).problem).toBeUndefined();
});

test('a list skips records without a required field', () => {
  const { value, problem } = readBody(() => list(Room)([{ Name: 'Suite' }, null, { Price: 900 }]));
  expect(value).toEqual([{ Price: 900, Photos: [] }]);
  expect(problem).toBe('Price is missing');
  expect(list(Room)({ Price: 900 })).toBeUndefined();
});

test('a complete list is absent if one entry is unreadable', () => {
  const read = completeList(Room);
  expect([[{ Price: 900 }], [{ Price: 900 }, {}], [], null].map(read)).toEqual([
    [{ Price: 900, Photos: [] }],
    undefined,
    [],
    undefined,
  ]);
});

test('transform can reject a value', () => {
  const Free = transform(Room, ({ Price }) => (Price ? undefined : 'free'));
  expect([{ Price: 0 }, { Price: 900 }, {}].map(Free)).toEqual(['free', undefined, undefined]);
});

test('compares ids as strings', () => {
  expect([isSameId(7, '7'), isSameId('007', 7), isSameId(undefined, undefined)]).toEqual([true, false, true]);
});
