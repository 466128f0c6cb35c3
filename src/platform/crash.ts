import * as Sentry from '@sentry/react-native';

/** The service sees crashes by itself; the client tells it nothing about the traveller. */
export const startCrashReports = (dsn: string) => Sentry.init({ dsn, enabled: dsn !== '', sendDefaultPii: false });
