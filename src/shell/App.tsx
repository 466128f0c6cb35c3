// Imported for their listeners, which must run before the first tap and the first transition
import '@/platform/tap';
import '@/ui/motion';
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
import { getStartPath } from '@/platform/history';
import { onLinks } from '@/platform/incomingLinks';
import { checkForUpdate } from '@/platform/updates';
import { Palette } from '@/ui/theme';
import { PhoneRoot } from './PhoneRoot';
import { RootContainer } from './RootContainer';
import { loadAreas, store } from './start';
import { exposeTestHandle } from './testHandle';

if (process.env.EXPO_PUBLIC_GALLERY) exposeTestHandle();
const GalleryPage =
  process.env.EXPO_PUBLIC_GALLERY === '1' && getStartPath() === '/gallery'
    ? lazy(async () => {
        const [page] = await Promise.all([import('./GalleryPage'), loadAreas()]);
        return { default: page.GalleryPage };
      })
    : null;

/** Opens the path of a link: "/Home/FAQ" for "lormo://Home/FAQ". */
const handleOpenURL = (url: string) => {
  const [, path = ''] = url.split(':/');
  void store.dispatch(navigateViaUrl(path));
};
const text = (key: string) => store.dispatch(getLanguage(key)) ?? '';
const offerUpdate = (isMandatory: boolean) =>
  new Promise<boolean>((resolve) => {
    const button = (key: string, isAccepted: boolean) => ({ text: text(key), onPress: () => resolve(isAccepted) });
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
/** Estimates, so that the first screen needn't wait for the real metrics. */
const initialMetrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, width, height },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

/** Waits until the user is restored. Earlier rendering would delay that and hide the launch screen too soon. */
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
        <ActivityIndicator size="large" color={Palette.brand} />
      </View>
    );
  return (
    <Provider store={store}>
      <WhenRestored>
        <SafeAreaProvider initialMetrics={initialMetrics}>
          <StatusBar translucent animated backgroundColor={Palette.transparent} barStyle="dark-content" />
          <PhoneRoot>{GalleryPage ? <GalleryPage /> : <RootContainer />}</PhoneRoot>
        </SafeAreaProvider>
      </WhenRestored>
    </Provider>
  );
}
