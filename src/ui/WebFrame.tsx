import { type Ref, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { WebView } from 'react-native-webview';

export interface WebFrameHandle {
  /** Runs a script in the page. */
  readonly run: (script: string) => void;
}
export interface WebFrameProps {
  readonly url?: string;
  /** A text to show in place of a page. */
  readonly html?: string;
  /** Runs in each page once it has loaded. */
  readonly script?: string;
  /** Nothing of the pages outlives the view. */
  readonly isPrivate?: boolean;
  /** Hears the address of each page that loads. */
  readonly onAddress?: (address: string) => unknown;
  /** Hears what a page hands to `ReactNativeWebView.postMessage`. */
  readonly onMessage?: (message: string) => unknown;
  readonly onLoadStart?: () => unknown;
  readonly onLoadEnd?: () => unknown;
  /** A page couldn't be loaded. Browsers don't tell. */
  readonly onLoadError?: () => unknown;
  readonly ref?: Ref<WebFrameHandle>;
}

export function WebFrame({ url = 'about:blank', html, script, isPrivate, ref, ...on }: WebFrameProps) {
  const view = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({ run: (own) => view.current?.injectJavaScript(`${own};true;`) }), []);
  return (
    <WebView
      ref={view}
      incognito={isPrivate}
      scalesPageToFit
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
