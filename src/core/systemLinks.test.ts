import { Linking } from 'react-native';
import { callPhone, openUrl, sendEmail } from './systemLinks';

const opened: string[] = [];
beforeAll(() => {
  jest.spyOn(Linking, 'openURL').mockImplementation(async (address) => {
    if (address.startsWith('market:')) throw new Error('No app for it');
    opened.push(address);
  });
});

test('opens phone numbers, e-mails and pages, and ignores failures', async () => {
  await openUrl('market://details?id=lormo');
  await openUrl('https://lormo.example/?a=1&b=%20ı');
  await callPhone('');
  await callPhone('+90 212 555 01 48');
  await sendEmail('', undefined, 'info@lormo.example');
  await sendEmail('Bilet & fatura', 'Merhaba', 'info@lormo.example');
  expect(opened).toEqual([
    'https://lormo.example/?a=1&b=%20%C4%B1',
    'tel:+902125550148',
    'mailto:info@lormo.example',
    'mailto:info@lormo.example?subject=Bilet%20%26%20fatura&body=Merhaba',
  ]);
});
