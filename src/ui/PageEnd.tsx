import { createContext, type ReactNode, use, useLayoutEffect, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Tones } from './theme';

type Count = (change: (before: number) => number) => void;
const Page = createContext<Count>(() => {});

/** A page ends above the phone's own buttons, unless something in it keeps clear of them by itself. */
export function PageEnd({ children }: { readonly children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  const [clear, setClear] = useState(0);
  return (
    <Page value={setClear}>
      <View style={{ flex: 1, paddingBottom: clear ? 0 : bottom, backgroundColor: Tones.card }}>{children}</View>
    </Page>
  );
}

/** How high the phone's own buttons are, for what reaches down to the screen's edge and keeps its content above them. */
export function useBottomSpace() {
  const count = use(Page);
  const { bottom } = useSafeAreaInsets();
  useLayoutEffect(() => {
    if (!bottom) return;
    count((before) => before + 1);
    return () => count((before) => before - 1);
  }, [bottom, count]);
  return bottom;
}
