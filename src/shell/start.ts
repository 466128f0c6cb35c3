import { createDictionary, setTextLoader, type Texts } from '@/core/dictionary';
import { attachGlobalJSErrorHandler } from '@/core/errors';
import { loadStory, SET_HOME_READY } from '@/core/home';
import { loadWithRetry, setAreaLoader, waitForAreas } from '@/core/lazyComponents';
import { register } from '@/core/push';
import { ANALYTICS_KEY, CRASH_DSN, URL_ANALYTICS } from '@/core/settings';
import type { Thunk } from '@/core/state';
import { read } from '@/core/storage';
import { texts as core } from '@/core/texts';
import { loadTutorials } from '@/core/tutorials';
import { setPushRegistration, userActions } from '@/core/userActions';
import { wait } from '@/core/wait';
import { loadBusPlaces } from '@/home/bus/thunks';
import { loadFlightPlaces } from '@/home/flight/thunks';
import { texts as home } from '@/home/texts';
import { analytics } from '@/platform/analytics';
import { startCrashReports } from '@/platform/crash';
import { device } from '@/platform/device';
import { loadFonts } from '@/platform/fonts';
import { load as loadStaticData } from '@/refdata/load';
import { texts as ui } from '@/ui/texts';
import { loadAreaResources } from './areaResources';
import { createStore } from './store';

loadFonts();
setPushRegistration(register);

/** Ignores corrupt storage entries, so that the app always starts. */
const restoreSafely =
  (createThunk: () => Thunk<Promise<unknown>>): Thunk<Promise<void>> =>
  async (dispatch) => {
    try {
      await dispatch(createThunk());
    } catch {
      // Keep the defaults
    }
  };

/** Completes payments that a reload or a crash has interrupted. */
const resumePayments = (): Thunk<Promise<void>> => async (dispatch) => {
  if (!Object.keys((await read<object>('UNFINISHED_PAYMENTS')) ?? {}).length) return;
  await waitForAreas();
  const payment = await loadWithRetry(() => import('@/payment/resumePayments'));
  await dispatch(payment.pollPendingPayments());
};
const initApplication = (): Thunk<Promise<void>> => async (dispatch) => {
  dispatch(attachGlobalJSErrorHandler());
  await Promise.all([
    dispatch(restoreSafely(userActions.load)),
    dispatch(restoreSafely(loadTutorials)),
    dispatch(restoreSafely(loadStory)),
    dispatch(restoreSafely(loadFlightPlaces)),
    dispatch(restoreSafely(loadBusPlaces)),
  ]);
  dispatch(SET_HOME_READY({ isReady: true }));
  // Render the first screen before sending requests
  await wait(50);
  void dispatch(userActions.fillPhoneCountry());
  void dispatch(restoreSafely(resumePayments));
  void dispatch(loadStaticData(() => dispatch(register())));
};

startCrashReports(CRASH_DSN);
analytics.start(URL_ANALYTICS, ANALYTICS_KEY, device.reportedOs);
const firstTexts = { ...core, ...ui, ...home };
export const store = createStore(createDictionary(firstTexts));

let areas: Promise<Texts> | undefined;
/** Loads the texts of all areas and adds their reducers. */
export const loadAreas = () => {
  areas ??= loadAreaResources().then(
    (all) => {
      store.addReducers(all.map(({ reducers = {} }) => reducers));
      return Object.assign({}, firstTexts, ...all.map(({ texts }) => texts));
    },
    (failure) => {
      areas = undefined;
      throw failure;
    },
  );
  return areas;
};
setTextLoader(loadAreas);
setAreaLoader(loadAreas);
void store.dispatch(initApplication());
