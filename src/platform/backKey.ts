import { BackHandler } from 'react-native';

/** Listens to the back button. `onPress` returns true if it was handled. */
export const onBackKey = (onPress: () => boolean) => {
  const { remove } = BackHandler.addEventListener('hardwareBackPress', onPress);
  return remove;
};
