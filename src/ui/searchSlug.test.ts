import { toSearchSlug } from './searchSlug';

test.each([
  ['istanbul', 'İstanbul'],
  ['İSTANBUL', 'İstanbul'],
  ['igdir', 'Iğdır'],
  ['sanliurfa', 'Şanlıurfa'],
  ['new york', 'New-York'],
  ['w y', 'New York'],
  ['ara', 'Ankara'],
  ['genv', 'Genève'],
  ['?!', 'Van'],
])('"%s" finds %s', (typed, name) => expect(toSearchSlug(name)).toContain(toSearchSlug(typed)));

test('"gene" does not find Genève: letters with other accents are dropped', () =>
  expect(toSearchSlug('Genève')).not.toContain(toSearchSlug('gene')));
test('a slug has at most 100 characters', () => expect(toSearchSlug('a b'.repeat(60))).toHaveLength(100));
