import { AppState } from 'react-native';

/** Runs when the app goes to the background, where the system may end it. */
export const onBackground = (listener: () => unknown) => {
  AppState.addEventListener('change', (state) => {
    if (state === 'background') void listener();
  });
};
