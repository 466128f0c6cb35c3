import { type Ref, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { WebView } from 'react-native-webview';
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
  /** Nothing of the pages outlives the view. */
  readonly isPrivate?: boolean;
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

/** Pages load; a call or a letter is for the system, and no other scheme leaves the page. */
const mayLoad = ({ url }: { readonly url: string }) => {
  if (/^(tel|mailto):/.test(url)) void openUrl(url);
  return /^(https?|about|data|blob):/.test(url);
};

export function WebFrame({ url = 'about:blank', html, script, title, isPrivate, ref, ...on }: WebFrameProps) {
  const view = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({ run: (own) => view.current?.injectJavaScript(`${own};true;`) }), []);
  return (
    <WebView
      ref={view}
      accessibilityLabel={title}
      incognito={isPrivate}
      scalesPageToFit
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={mayLoad}
      source={html === undefined ? { uri: url } : { html }}
      injectedJavaScript={script && `${script};true;`}
      renderError={() => <View style={{ flex: 1, backgroundColor: 'white' }} />}
      onNavigationStateChange={({ url: address }) => void on.onAddress?.(address)}
      onMessage={({ nativeEvent }) => void on.onMessage?.(nativeEvent.data)}
      onLoadStart={() => void on.onLoadStart?.()}
      onLoadEnd={() => void on.onLoadEnd?.()}
      onError={() => void on.onLoadError?.()}
    />
  );
}
