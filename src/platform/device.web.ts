import type * as Phone from './device';

/** To the agency the browser is an Android phone. */
export const device: Phone.Device = { os: 'android', osVersion: '' };
export const randomBytes = (count: number) => crypto.getRandomValues(new Uint8Array(count));

({ device, randomBytes }) satisfies typeof Phone;
