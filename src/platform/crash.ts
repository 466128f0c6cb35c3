import * as Sentry from '@sentry/react-native';

/** Reports crashes without personal data. JavaScript errors are forwarded by `onUnhandledError`. */
export const startCrashReports = (dsn: string) => {
  if (!dsn) return;
  // Would replace the handlers of `onUnhandledError`
  const isWanted = ({ name }: { readonly name: string }) => name !== 'ReactNativeErrorHandlers';
  // Deferred: the app first reads its storage, and has to wait for that anyway
  setTimeout(() => Sentry.init({ dsn, sendDefaultPii: false, integrations: (defaults) => defaults.filter(isWanted) }));
};
