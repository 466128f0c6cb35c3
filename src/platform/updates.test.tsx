import { checkForUpdate } from './updates';

let mockExtra = {};
const mockLoaded = jest.fn();
jest.mock('expo-updates', () => ({
  isEnabled: true,
  checkForUpdateAsync: async () => ({ isAvailable: true, manifest: { extra: { expoClient: { extra: mockExtra } } } }),
  fetchUpdateAsync: async () => mockLoaded(),
  reloadAsync: async () => undefined,
}));
beforeAll(() => Object.assign(globalThis, { __DEV__: false }));
afterAll(() => Object.assign(globalThis, { __DEV__: true }));

test('asks before loading an update, and says if it is mandatory', async () => {
  const asked: boolean[] = [];
  const decline = async (isMandatory: boolean) => {
    asked.push(isMandatory);
    return isMandatory;
  };
  await checkForUpdate(decline, () => {});
  expect(mockLoaded).not.toHaveBeenCalled();
  mockExtra = { isMandatory: true };
  await checkForUpdate(decline, () => {});
  expect(mockLoaded).toHaveBeenCalledTimes(1);
  expect(asked).toEqual([false, true]);
});
