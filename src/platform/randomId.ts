import { randomBytes } from './device';

export const randomId = () => Array.from(randomBytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('');
