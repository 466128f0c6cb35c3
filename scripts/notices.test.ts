import notices from '@/content/notices/notices.json';
import { dependencies } from '../package.json';
import { createNotices } from './createNotices';

test('the licences page matches the installed packages; npm run notices updates it', () => {
  const names = notices.flatMap(({ packages }) => packages.map((row) => row.split(' ')[0]!)).sort();
  expect(names).toEqual(expect.arrayContaining(Object.keys(dependencies)));
  expect(notices).toEqual(createNotices(names));
});
