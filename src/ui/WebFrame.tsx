import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import { WebView } from 'react-native-webview';
import { useText } from '@/core/dictionary';
import { openUrl } from '@/core/systemLinks';

export interface WebFrameHandle {
  /** Runs a script in the page. Browsers let nobody do that in the pages of others. */
  readonly run: (script: string) => void;
}
export interface WebFrameProps {
  readonly url?: string;
  /** A text to show in place of a page. */
  readonly html?: string;
  /** Runs in each page once it has loaded; not in a browser. */
  readonly script?: string;
  /** What a screen reader calls it; else a browser names the other site, or the screen. */
  readonly title?: string;
  /** The page may be asked for but once: a browser then doesn't tell whether it came. */
  readonly isOnce?: boolean;
  /** Nothing of the pages outlives the view. */
  readonly isPrivate?: boolean;
  /** A link may open another app: a bank's, where the traveller agrees to a payment. */
  readonly opensApps?: boolean;
  /** What a page opens in a window of its own goes to the phone's browser; else it takes the page's place. */
  readonly opensBrowser?: boolean;
  /** Hears the address of each page that loads; in a browser only of the one to which a bank sends the traveller back. */
  readonly onAddress?: (address: string) => unknown;
  /** Hears what a page hands to `ReactNativeWebView.postMessage`, in a browser to `parent.postMessage`. */
  readonly onMessage?: (message: string) => unknown;
  readonly onLoadStart?: () => unknown;
  readonly onLoadEnd?: () => unknown;
  /** A page couldn't be loaded; in a browser only one of the agency's own. */
  readonly onLoadError?: () => unknown;
  readonly ref?: Ref<WebFrameHandle>;
}

/** Android's pages write a link to an app as "intent://pay#Intent;scheme=bank;end". */
const appAddress = (url: string) => url.replace(/^intent:(.*)#Intent;(?:.*;)?scheme=([\w+.-]+);.*$/, '$2:$1');
/** Pages load; a call or a letter is for the system, and links to other apps only where they may open. */
const mayLoad = (url: string, opensApps = false) => {
  if (/^(https?|about|data|blob):/.test(url)) return true;
  const address = appAddress(url);
  const isForSystem = opensApps ? !/^(file|content|javascript|intent):/i.test(address) : /^(tel|mailto):/.test(address);
  if (isForSystem) void openUrl(address);
  return false;
};
const openOutside = (url: string) => void (/^https?:/.test(url) ? openUrl(url) : mayLoad(url));

export function WebFrame({
  url = 'about:blank',
  html,
  script,
  title,
  isPrivate,
  opensApps,
  opensBrowser,
  ref,
  ...on
}: WebFrameProps) {
  const text = useText();
  const view = useRef<WebView>(null);
  const [round, setRound] = useState(0);
  // A phone short of memory ends pages, above all while the traveller agrees in his bank's app: they load anew, a few times
  const begin = () => setRound(Math.min(round + 1, 3));
  useImperativeHandle(ref, () => ({ run: (own) => view.current?.injectJavaScript(`${own};true;`) }), []);
  return (
    <WebView
      key={round}
      ref={view}
      accessibilityLabel={title}
      incognito={isPrivate}
      scalesPageToFit
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={(request) => mayLoad(request.url, opensApps)}
      // Android would open a window that nobody sees
      setSupportMultipleWindows={!!opensBrowser}
      onOpenWindow={opensBrowser ? ({ nativeEvent }) => openOutside(nativeEvent.targetUrl) : undefined}
      downloadingMessage={text('LabelDownloading')}
      lackPermissionToDownloadMessage={text('LabelDownloadRefused')}
      source={html === undefined ? { uri: url } : { html }}
      injectedJavaScript={script && `${script};true;`}
      renderError={() => <View style={{ flex: 1, backgroundColor: 'white' }} />}
      onNavigationStateChange={({ url: address }) => void on.onAddress?.(address)}
      onMessage={({ nativeEvent }) => void on.onMessage?.(nativeEvent.data)}
      onLoadStart={() => void on.onLoadStart?.()}
      onLoadEnd={() => void on.onLoadEnd?.()}
      onError={() => void on.onLoadError?.()}
      onRenderProcessGone={begin}
      onContentProcessDidTerminate={begin}
    />
  );
}
