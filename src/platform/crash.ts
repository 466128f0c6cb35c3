import * as Sentry from '@sentry/react-native';

/** Crashes are reported automatically, without personal data. */
export const startCrashReports = (dsn: string) => {
  // Deferred: the app first reads its storage, and has to wait for that anyway
  if (dsn) setTimeout(() => Sentry.init({ dsn, sendDefaultPii: false }));
};
