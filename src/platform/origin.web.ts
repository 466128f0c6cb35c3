export const origin = globalThis.location?.origin ?? '';
