import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import { WebView } from 'react-native-webview';
import { useText } from '@/core/dictionary';
import { openUrl } from '@/core/systemLinks';

export interface WebFrameHandle {
  /** Runs a script in the page; not supported in browsers. */
  readonly run: (script: string) => void;
}
export interface WebFrameProps {
  readonly url?: string;
  /** HTML to show instead of a page. */
  readonly html?: string;
  /** Accessibility label; in browsers, the host name or the screen title by default. */
  readonly title?: string;
  /** The URL can be loaded only once, so browsers can't probe it first. */
  readonly isSingleLoad?: boolean;
  /** Keeps no cookies or storage. */
  readonly isPrivate?: boolean;
  /** Links may open other apps, such as a bank's to confirm a payment. */
  readonly opensApps?: boolean;
  /** Opens new windows in the phone's browser instead of in place. */
  readonly opensBrowser?: boolean;
  /** Called with the URL of each page; in browsers, only with the return URL of a payment. */
  readonly onUrlChange?: (url: string) => unknown;
  /** Called with messages to `ReactNativeWebView.postMessage`, in browsers to `parent.postMessage`. */
  readonly onMessage?: (message: string) => unknown;
  readonly onLoadStart?: () => unknown;
  readonly onLoadEnd?: () => unknown;
  /** Loading failed; in browsers, only reported for our own pages. */
  readonly onLoadError?: () => unknown;
  readonly ref?: Ref<WebFrameHandle>;
}

/** Converts Android's app links, such as "intent://pay#Intent;scheme=bank;end". */
const toAppUrl = (url: string) => url.replace(/^intent:(.*)#Intent;(?:.*;)?scheme=([\w+.-]+);.*$/, '$2:$1');
/** Allows pages. Phone, mail and permitted app links are passed to the system. */
const shouldLoad = (url: string, opensApps = false) => {
  if (/^(https?|about|data|blob):/.test(url)) return true;
  const appUrl = toAppUrl(url);
  const isForSystem = opensApps ? !/^(file|content|javascript|intent):/i.test(appUrl) : /^(tel|mailto):/.test(appUrl);
  if (isForSystem) void openUrl(appUrl);
  return false;
};
const openInBrowser = (url: string) => void (/^https?:/.test(url) ? openUrl(url) : shouldLoad(url));

export function WebFrame({
  url = 'about:blank',
  html,
  title,
  isPrivate,
  opensApps,
  opensBrowser,
  ref,
  ...on
}: WebFrameProps) {
  const text = useText();
  const view = useRef<WebView>(null);
  const [reloadCount, setReloadCount] = useState(0);
  // The system may kill the page while the bank's app is open: reload it up to 3 times
  const reload = () => setReloadCount(Math.min(reloadCount + 1, 3));
  useImperativeHandle(ref, () => ({ run: (code) => view.current?.injectJavaScript(`${code};true;`) }), []);
  return (
    <WebView
      key={reloadCount}
      ref={view}
      accessibilityLabel={title}
      incognito={isPrivate}
      scalesPageToFit
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={(request) => shouldLoad(request.url, opensApps)}
      // Android would open an invisible window
      setSupportMultipleWindows={!!opensBrowser}
      onOpenWindow={opensBrowser ? ({ nativeEvent }) => openInBrowser(nativeEvent.targetUrl) : undefined}
      downloadingMessage={text('LabelDownloading')}
      lackPermissionToDownloadMessage={text('LabelDownloadRefused')}
      source={html === undefined ? { uri: url } : { html }}
      renderError={() => <View style={{ flex: 1, backgroundColor: 'white' }} />}
      onNavigationStateChange={({ url }) => void on.onUrlChange?.(url)}
      onMessage={({ nativeEvent }) => void on.onMessage?.(nativeEvent.data)}
      onLoadStart={() => void on.onLoadStart?.()}
      onLoadEnd={() => void on.onLoadEnd?.()}
      onError={() => void on.onLoadError?.()}
      onRenderProcessGone={reload}
      onContentProcessDidTerminate={reload}
    />
  );
}
