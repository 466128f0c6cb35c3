import { BackHandler } from 'react-native';

/** Listens to the phone's back button; `press` answers true when it acted. */
export const onBackKey = (press: () => boolean) => {
  const { remove } = BackHandler.addEventListener('hardwareBackPress', press);
  return remove;
};
