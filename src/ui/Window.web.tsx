import { Fragment } from 'react';
import { Modal } from 'react-native';
import { pressBack } from '@/core/back';
import { movement } from './motion';
import type { WindowProps } from './Window';

/** The browser's windows stack, keep the focus inside and give it back by themselves. */
export const Window = ({ label, slides, children }: WindowProps) => (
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
export const WindowHost = Fragment;
