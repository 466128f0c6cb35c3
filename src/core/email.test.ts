import { isEmail, normalizeEmail } from './email';

test.each([
  ['ayse.yilmaz@example.com', true],
  ['ayşe+bilet@mail.example.com.tr', true],
  ['"two words"@example.com', true],
  ['a@[10.0.0.1]', true],
  ['', false],
  ['a@b', false],
  ['a@b.c', false],
  ['a@b.c1', false],
  ['.a@example.com', false],
  ['a..b@example.com', false],
  ['a b@example.com', false],
  ['a@example.com, b@example.com', false],
  ['a@exämple.com', false],
  ['a@example.com\n', false],
])('%j is an address: %s', (text, expected) => {
  expect(isEmail(text)).toBe(expected);
});

test('rejects long addresses quickly', () => {
  const before = performance.now();
  expect(isEmail(`${'a.'.repeat(50_000)}@${'a.'.repeat(50_000)}`)).toBe(false);
  expect(performance.now() - before).toBeLessThan(3000);
});

test('trims and lower-cases addresses', () => {
  expect(normalizeEmail('  Ayse.Yilmaz@Example.COM ')).toBe('ayse.yilmaz@example.com');
  expect(normalizeEmail('ALİ.IŞIK@GMAİL.COM')).toBe('ali.işik@gmail.com');
});
