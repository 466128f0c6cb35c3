import { AppState } from 'react-native';

/** Runs whenever the traveller goes to another app: the system may end this one there. */
export const onLeave = (run: () => unknown) => {
  AppState.addEventListener('change', (state) => {
    if (state === 'background') void run();
  });
};
