import notices from '@/content/notices/notices.json';
import { dependencies } from '../package.json';
import { noticesOf } from './noticesOf';

test('the licences page names each package as it is installed; npm run notices makes it anew', () => {
  const names = notices.flatMap(({ packages }) => packages.map((row) => row.split(' ')[0]!)).sort();
  expect(names).toEqual(expect.arrayContaining(Object.keys(dependencies)));
  expect(notices).toEqual(noticesOf(names));
});
