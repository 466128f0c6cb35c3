import type * as Phone from './device';

/** The API treats browsers as Android phones. */
export const device: Phone.Device = { reportedOs: 'android', osVersion: '' };
export const randomBytes = (count: number) => crypto.getRandomValues(new Uint8Array(count));

({ device, randomBytes }) satisfies typeof Phone;
