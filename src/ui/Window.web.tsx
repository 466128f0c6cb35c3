import { Fragment, useEffect, useState } from 'react';
import { Modal } from 'react-native';
import { pressBack } from '@/core/back';
import { lastTouched, takeFocus } from './focus';
import { movement } from './motion';
import type { WindowProps } from './Window';

/** The browser's windows stack and keep the focus inside by themselves, but only seem to give it back. */
export function Window({ label, slides, children }: WindowProps) {
  const [opener] = useState(lastTouched);
  useEffect(() => () => takeFocus(opener), [opener]);
  return (
    <Modal
      visible
      transparent
      animationType={slides && movement(1) ? 'slide' : 'none'}
      aria-label={label}
      onRequestClose={pressBack}
    >
      {children}
    </Modal>
  );
}
export const WindowHost = Fragment;
