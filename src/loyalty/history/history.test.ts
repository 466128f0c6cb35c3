import { createTestApi, startClient } from '@/core/testBed';

const api = createTestApi();
afterEach(() => api.waitForRequests());

const days = { start: '2026-11-23', end: '2026-12-23' };
const page = { body: { UserPointHistoryItems: [{ Points: 5 }] } };
test.each([
  ['stops at an empty page', [page, page, { body: {} }], true, 2],
  ['fails on an empty response', [page, { body: '' }], false, 1],
])('loads the point history page by page: %s', async (_, answers, isThere, count) => {
  const { dispatch } = startClient();
  const { loadPointDetail }: typeof import('./history') = require('./history');
  api.answers.pointHistory = [...answers];
  let taken = 0;
  const take = ({ items }: { readonly items: readonly unknown[] }) => {
    taken += items.length;
    return true;
  };
  expect([await dispatch(loadPointDetail(days, take)), taken]).toEqual([isThere, count]);
});
