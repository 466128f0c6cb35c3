import { outdate } from '@/core/latest';
import { reserving } from './reserving';

test('the same is reserved once at a time, and again after it failed, was left or a sign-out overtook it', async () => {
  const { once, leave, isReserving } = reserving();
  const asked: ((answer: string | Error) => void)[] = [];
  const press = () =>
    once(7, () => new Promise<string>((done, fail) => asked.push((a) => (a instanceof Error ? fail(a) : done(a)))));
  const first = press();
  expect(await press()).toBeUndefined();
  expect(isReserving()).toBe(true);
  asked[0]!(new Error('no memory'));
  await expect(first).rejects.toThrow('no memory');

  const second = press();
  outdate();
  asked[1]!('for whoever was signed in');
  expect(await second).toBeUndefined();

  const third = press();
  leave();
  const fourth = press();
  asked[2]!('left');
  expect(await third).toBeUndefined();
  expect(await press()).toBeUndefined();
  asked[3]!('reserved');
  expect(await fourth).toBe('reserved');
  expect(isReserving()).toBe(false);
});
