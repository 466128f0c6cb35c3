import * as Sentry from '@sentry/react-native';

/** The service sees crashes by itself; the client tells it nothing about the traveller. */
export const startCrashReports = (dsn: string) => {
  // Not at once: the script first asks for what is stored, and then has to wait for it anyway
  if (dsn) setTimeout(() => Sentry.init({ dsn, sendDefaultPii: false }));
};
