import * as storage from '@/platform/storage';

export type StorageKey =
  | 'SECURITY_HEADER'
  | 'USER'
  | 'FLIGHT_SEARCH_CRITERIA_ORIGIN_DESTINATION'
  | 'BUS_SEARCH_CRITERIA_ORIGIN_DESTINATION'
  | 'STATIC_DATA_LANGUAGES'
  | 'STATIC_DATA_AIRLINES'
  | 'STATIC_DATA_LOCALIZED_AIRLINES'
  | 'STATIC_DATA_AIRPORTS'
  | 'STATIC_DATA_LOCALIZED_AIRPORTS'
  | 'STATIC_DATA_LOCALIZED_AIRPORT_CITIES'
  | 'STATIC_DATA_COUNTRIES'
  | 'STATIC_DATA_LOCALIZED_COUNTRIES'
  | 'STATIC_DATA_TAX_OFFICES'
  | 'STATIC_DATA_CITIES'
  | 'STATIC_DATA_LAST_UPDATE_DATE'
  | 'APP_STORY_IS_DISPLAYED'
  | 'DISCOUNT_CAMPAIGN_DISPLAYED'
  | 'AFFILIATE_ID'
  | 'TUTORIALS'
  | 'UNFINISHED_PAYMENTS';

// Storage errors don't throw: failed reads return null, failed writes return false.

export const read = <Value>(key: StorageKey): Promise<Value | null> =>
  storage.get(key).then(
    (value) => (value ?? null) as Value | null,
    () => null,
  );
const isDone = (write: Promise<unknown>): Promise<boolean> =>
  write.then(
    () => true,
    () => false,
  );
export const write = (value: unknown, key: StorageKey) => isDone(storage.set(key, value));
export const merge = (value: object, key: StorageKey) => isDone(storage.merge(key, value));
export const remove = (key: StorageKey) => isDone(storage.remove(key));
