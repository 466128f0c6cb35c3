import { applyMask, type MaskName, normalizeDigits } from './masks';

test.each<[MaskName, string, string]>([
  ['creditCard', '5528790000000008', '5528 7900 0000 0008'],
  ['creditCard', '5528 7900 0000 0008 1', '5528 7900 0000 0008'],
  ['creditCard', '5528 ', '5528'],
  ['creditCard', '٥٥٢٨٧٩٠٠۰۰۰۰０００８', '5528 7900 0000 0008'],
  ['expiryDate', '12', '12'],
  ['expiryDate', '1a2b27', '12/27'],
  ['expiryDate', '12/2', '12/2'],
  ['expiryDate', '12/20', '12/20'],
  ['expiryDate', '12/203', '12/3'],
  ['expiryDate', '12/2030', '12/30'],
  ['expiryDate', '122030', '12/30'],
  ['expiryDate', '2030-12', '12/30'],
  ['expiryDate', '1/30', '01/30'],
  ['expiryDate', ' 12 / 30 ', '12/30'],
  ['phoneNumber', '05321234567', '0 532 123 45 67'],
  ['phoneNumber2', '53212345678', '532 123 45 67'],
  ['verificationToken', 'ab12çd9', 'a b 1 2 ç d'],
  ['otpToken', '123456', '1  2  3  4  5  6'],
])('%s shows "%s" as "%s"', (name, typed, shown) => {
  expect(applyMask(typed, name)).toBe(shown);
  expect(applyMask(shown, name)).toBe(shown);
});

test('reads an Arabic amount', () => expect(normalizeDigits('١٢٫٥٠')).toBe('12.50'));

test('limits an SMS code to 50 characters', () => {
  expect(applyMask('1'.repeat(30), 'otpToken').length).toBeLessThanOrEqual(50);
});
