import AsyncStorage from '@react-native-async-storage/async-storage';
import { GoogleSignin } from '@react-native-google-signin/google-signin';
import { NativeModules } from 'react-native';
import { getOldUser } from './oldUser';
import { signOutFromProvider } from './social';
import * as storage from './storage';

test('storage runs in the order of the calls, and merging keeps other fields', async () => {
  storage.set('USER', { a: { x: 1, list: [1, 2] }, b: 1 });
  storage.merge('USER', { a: { y: 2, list: [3] }, b: undefined });
  const between = storage.get('USER');
  storage.remove('USER');
  expect(await between).toEqual({ a: { x: 1, y: 2, list: [3] }, b: 1 });
  expect(await storage.get('USER')).toBeNull();
});

test('rejects a corrupt entry, and replaces it on the next merge', async () => {
  await AsyncStorage.setItem('USER', '{"a":');
  await expect(storage.get('USER')).rejects.toThrow();
  await storage.merge('USER', { a: 1 });
  expect(await storage.get('USER')).toEqual({ a: 1 });
});

test.each([
  [null, { Email: 'a@b.example', Password: 'x', UserID: 5 }, { Email: 'a@b.example', Password: 'x', UserID: 5 }],
  [null, null, undefined],
  ['locked', { Email: 'a@b.example' }, undefined],
])("reads the old app's reply %j, %j", async (failure, data, user) => {
  expect(await getOldUser()).toBeUndefined();
  NativeModules.NativeUserObject = { getUserData: (answer: (...given: unknown[]) => void) => answer(failure, data) };
  expect(await getOldUser()).toEqual(user);
  delete NativeModules.NativeUserObject;
});

test('signs out of Google even if it is unreachable', async () => {
  jest.spyOn(GoogleSignin, 'revokeAccess').mockRejectedValue(new Error('Offline'));
  const signOut = jest.spyOn(GoogleSignin, 'signOut');
  await signOutFromProvider({ webClientId: 'client' });
  expect(signOut).toHaveBeenCalledTimes(1);
});

test('in development, services without a configured URL use the server of the script', () => {
  const scriptURL = 'http://10.0.2.2:8081/index.bundle?platform=android';
  jest.spyOn(NativeModules.SourceCode, 'getConstants').mockReturnValue({ scriptURL });
  const settings: typeof import('@/core/settings') = require('@/core/settings');
  expect(settings.BASE_URL).toBe('http://10.0.2.2:8081');
  for (const address of [settings.URL_ANALYTICS, settings.URL_COUNTRY_FROM_IP, settings.URL_CLOUD_AIRLINE_BASE])
    expect(address).toContain('http://10.0.2.2:8081/');
});

test("in store builds, the bank redirects to the agency's payment page", () => {
  jest.resetModules();
  jest.spyOn(NativeModules.SourceCode, 'getConstants').mockReturnValue({ scriptURL: 'file:///main.jsbundle' });
  process.env.EXPO_PUBLIC_WEB_URL = 'https://www.example.com';
  const settings: typeof import('@/core/settings') = require('@/core/settings');
  delete process.env.EXPO_PUBLIC_WEB_URL;
  expect(settings.URL_3D_RETURN_URL).toBe('https://www.example.com/payment');
});
