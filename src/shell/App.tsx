import { lazy, type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator, Dimensions, StatusBar, View } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { getLanguage } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import { navigateViaUrl } from '@/core/links';
import { Error as ServerError } from '@/core/serverError';
import { useSelector } from '@/core/state';
import { showAlert } from '@/platform/alert';
import { startPath } from '@/platform/history';
import { onLinks } from '@/platform/incomingLinks';
import { checkForUpdate } from '@/platform/updates';
import { Tones } from '@/ui/theme';
import { PhoneRoot } from './PhoneRoot';
import { RootContainer } from './RootContainer';
import { loadAreas, store } from './start';
import { openTestDoor } from './testDoor';

if (process.env.EXPO_PUBLIC_GALLERY) openTestDoor();
const GalleryPage =
  process.env.EXPO_PUBLIC_GALLERY === '1' && startPath() === '/gallery'
    ? lazy(async () => {
        const [page] = await Promise.all([import('./GalleryPage'), loadAreas()]);
        return { default: page.GalleryPage };
      })
    : null;

/** The path behind the scheme: "lormo://Home/FAQ" gives "/Home/FAQ". */
const handleOpenURL = (address: string) => {
  const [, path = ''] = address.split(':/');
  void store.dispatch(navigateViaUrl(path));
};
const text = (key: string) => store.dispatch(getLanguage(key)) ?? '';
const offerUpdate = (isMandatory: boolean) =>
  new Promise<boolean>((answer) => {
    const button = (key: string, isAgreed: boolean) => ({ text: text(key), onPress: () => answer(isAgreed) });
    showAlert(
      text('MasterUpdateTitle'),
      text(isMandatory ? 'MasterUpdateNeededText' : 'MasterUpdateText'),
      isMandatory
        ? [button('MasterUpdateNeededNow', true)]
        : [button('MasterUpdateLater', false), button('MasterUpdateNow', true)],
      { cancelable: false },
    );
  });

const { width, height } = Dimensions.get('window');
/** Until the real ones are measured, so that the first screen needn't wait for them. */
const firstMetrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, width, height },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

/** Drawing anything first would hold up what start-up reads from storage, and end a phone's opening picture too soon. */
const WhenRestored = ({ children }: { readonly children: ReactNode }) =>
  useSelector(({ Home }) => Home.extras.isReady) ? children : null;

export function App() {
  const [isUpdating, setUpdating] = useState(false);
  useEffect(() => {
    checkForUpdate(offerUpdate, setUpdating).catch((failure: unknown) => {
      const error = ServerError({ Message: `${failure}` });
      void store.dispatch(handleApiError(error, 'checkForUpdate', undefined, true));
    });
    return onLinks(handleOpenURL);
  }, []);
  if (isUpdating)
    return (
      <View style={{ height: '50%', justifyContent: 'flex-end' }}>
        <ActivityIndicator size="large" color={Tones.brand} />
      </View>
    );
  return (
    <Provider store={store}>
      <WhenRestored>
        <SafeAreaProvider initialMetrics={firstMetrics}>
          <StatusBar translucent animated backgroundColor={Tones.transparent} barStyle="dark-content" />
          <PhoneRoot>{GalleryPage ? <GalleryPage /> : <RootContainer />}</PhoneRoot>
        </SafeAreaProvider>
      </WhenRestored>
    </Provider>
  );
}
