import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadError } from './LoadError';
import { Spinner } from './Spinner';
import { Palette } from './theme';
import { WebFrame, type WebFrameProps } from './WebFrame';

const style = `body { margin: 16px; font: 16px/1.5 system-ui, sans-serif; color: ${Palette.text} } img { max-width: 100% }`;
const head = `<meta charset="utf-8"><meta name="viewport" content="width=device-width"><style>${style}</style>`;

/** Shows a web page or HTML in private mode. Fills its parent. */
export function LormoWebView({ html, ...rest }: Pick<WebFrameProps, 'url' | 'html' | 'title'>) {
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  if (state === 'failed') return <LoadError onRetry={() => setState('loading')} />;
  return (
    <View style={styles.fill}>
      <WebFrame
        isPrivate
        opensBrowser
        html={html === undefined ? undefined : head + html}
        onLoadEnd={() => setState((before) => (before === 'failed' ? before : 'loaded'))}
        onLoadError={() => setState('failed')}
        {...rest}
      />
      {state === 'loading' && <Spinner style={styles.spinner} />}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  spinner: { position: 'absolute', inset: 0, backgroundColor: Palette.card, pointerEvents: 'none' },
});
