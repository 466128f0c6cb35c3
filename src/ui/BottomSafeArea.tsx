import { createContext, type ReactNode, use, useLayoutEffect, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Palette } from './theme';

type Count = (change: (before: number) => number) => void;
const BottomInsetContext = createContext<Count>(() => {});

/** Pads the page above the system navigation bar, unless a child handles the inset. */
export function BottomSafeArea({ children, ...props }: Omit<ViewProps, 'style'> & { readonly children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  const [clear, setClear] = useState(0);
  return (
    <BottomInsetContext value={setClear}>
      <View {...props} style={{ flex: 1, paddingBottom: clear ? 0 : bottom, backgroundColor: Palette.card }}>
        {children}
      </View>
    </BottomInsetContext>
  );
}

/** Bottom safe-area inset, for bars that extend to the edge of the screen. */
export function useBottomInset() {
  const count = use(BottomInsetContext);
  const { bottom } = useSafeAreaInsets();
  useLayoutEffect(() => {
    if (!bottom) return;
    count((before) => before + 1);
    return () => count((before) => before - 1);
  }, [bottom, count]);
  return bottom;
}
