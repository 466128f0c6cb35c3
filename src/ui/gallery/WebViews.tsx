import { useState } from 'react';
import { View } from 'react-native';
import { foreignOrigin, origin } from '@/platform/origin';
import { LormoWebView } from '../LormoWebView';
import { Text } from '../Text';
import { LormoFonts, Tones } from '../theme';
import { WebFrame } from '../WebFrame';

const frame = { height: 220, borderWidth: 1, borderColor: Tones.line };
const shown = { fontSize: LormoFonts.small, color: Tones.text };

/** It ends on a page of the app, as a bank's does. */
const page = `${foreignOrigin}/pages/oauth/authorize?redirect_uri=${origin}/payment.htm`;

export function WebViews() {
  const [addresses, setAddresses] = useState<readonly string[]>([]);
  const [message, setMessage] = useState('');
  return (
    <>
      <View style={frame}>
        <WebFrame
          url={page}
          title="Sign in"
          onAddress={(address) => setAddresses((old) => [...old, address])}
          onMessage={setMessage}
        />
      </View>
      {addresses.map((address, index) => (
        <Text key={index} style={shown}>
          {address}
        </Text>
      ))}
      <Text style={shown}>{`The page says: ${message}`}</Text>
      <View style={frame}>
        <LormoWebView html="<h1>İade koşulları</h1><p>Bilet, kalkıştan 24 saat öncesine kadar iade edilebilir.</p>" />
      </View>
    </>
  );
}
