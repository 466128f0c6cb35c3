import { checkForUpdate } from './updates';

let mockExtra = {};
const mockFetched = jest.fn();
jest.mock('expo-updates', () => ({
  isEnabled: true,
  checkForUpdateAsync: async () => ({ isAvailable: true, manifest: { extra: { expoClient: { extra: mockExtra } } } }),
  fetchUpdateAsync: async () => mockFetched(),
  reloadAsync: async () => undefined,
}));
beforeAll(() => Object.assign(globalThis, { __DEV__: false }));
afterAll(() => Object.assign(globalThis, { __DEV__: true }));

test('loads an update only after a confirmation, which knows whether it is mandatory', async () => {
  const questions: boolean[] = [];
  const decline = async (isMandatory: boolean) => {
    questions.push(isMandatory);
    return isMandatory;
  };
  await checkForUpdate(decline, () => {});
  expect(mockFetched).not.toHaveBeenCalled();
  mockExtra = { isMandatory: true };
  await checkForUpdate(decline, () => {});
  expect(mockFetched).toHaveBeenCalledTimes(1);
  expect(questions).toEqual([false, true]);
});
