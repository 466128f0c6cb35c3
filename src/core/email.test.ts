import { isEmail, tidyEmail } from './email';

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

test('no address takes long to refuse', () => {
  const before = performance.now();
  expect(isEmail(`${'a.'.repeat(50_000)}@${'a.'.repeat(50_000)}`)).toBe(false);
  expect(performance.now() - before).toBeLessThan(3000);
});

test('blanks around an address and capitals go', () => {
  expect(tidyEmail('  Ayse.Yilmaz@Example.COM ')).toBe('ayse.yilmaz@example.com');
  expect(tidyEmail('ALİ.IŞIK@GMAİL.COM')).toBe('ali.işik@gmail.com');
});
