import { useState } from 'react';
import { View } from 'react-native';
import { foreignOrigin, origin } from '@/platform/origin';
import { LormoWebView } from '../LormoWebView';
import { Text } from '../Text';
import { LormoFonts, Palette } from '../theme';
import { WebFrame } from '../WebFrame';

const frame = { height: 220, borderWidth: 1, borderColor: Palette.divider };
const shown = { fontSize: LormoFonts.small, color: Palette.text };

/** Redirects to a page of the app, as banks do. */
const page = `${foreignOrigin}/pages/oauth/authorize?redirect_uri=${origin}/payment.htm`;

export function WebViews() {
  const [urls, setUrls] = useState<readonly string[]>([]);
  const [message, setMessage] = useState('');
  return (
    <>
      <View style={frame}>
        <WebFrame
          url={page}
          title="Sign in"
          onUrlChange={(url) => setUrls((old) => [...old, url])}
          onMessage={setMessage}
        />
      </View>
      {urls.map((url, index) => (
        <Text key={index} style={shown}>
          {url}
        </Text>
      ))}
      <Text style={shown}>{`The page says: ${message}`}</Text>
      <View style={frame}>
        <LormoWebView html="<h1>İade koşulları</h1><p>Bilet, kalkıştan 24 saat öncesine kadar iade edilebilir.</p>" />
      </View>
    </>
  );
}
