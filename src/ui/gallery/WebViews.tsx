import { useRef, useState } from 'react';
import { View } from 'react-native';
import { origin } from '@/platform/origin';
import { LormoWebView } from '../LormoWebView';
import { Text } from '../Text';
import { SubmitButtonWhite } from '../TextButton';
import { Colors, LormoFonts } from '../theme';
import { WebFrame, type WebFrameHandle } from '../WebFrame';

const frame = { height: 220, borderWidth: 1, borderColor: Colors.grey_3 };
const shown = { fontSize: LormoFonts.small, color: Colors.black_3 };

/** It moves on by itself, as a bank's page does. */
const page = `${origin}/pages/oauth/authorize?redirect_uri=${origin}/pages/about-us/mobil`;

export function WebViews() {
  const view = useRef<WebFrameHandle>(null);
  const [addresses, setAddresses] = useState<readonly string[]>([]);
  const [message, setMessage] = useState('');
  return (
    <>
      <View style={frame}>
        <WebFrame
          ref={view}
          url={page}
          onAddress={(address) => setAddresses((old) => [...old, address])}
          onMessage={setMessage}
        />
      </View>
      {addresses.map((address, index) => (
        <Text key={index} style={shown}>
          {address}
        </Text>
      ))}
      <SubmitButtonWhite
        text="Ask the page for its title"
        onPress={() => view.current?.run('ReactNativeWebView.postMessage(document.title)')}
      />
      <Text style={shown}>{`The page says: ${message}`}</Text>
      <View style={frame}>
        <LormoWebView html="<h1>İade koşulları</h1><p>Bilet, kalkıştan 24 saat öncesine kadar iade edilebilir.</p>" />
      </View>
    </>
  );
}
