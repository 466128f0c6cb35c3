import { createContext, use } from 'react';
import { device } from '@/platform/device';

const CoveredContext = createContext(false);
/** Tells controls on phones that a modal or the menu covers them. */
export const CoveredProvider = CoveredContext.Provider;

/** On Android, `aria-hidden` hides covered controls from screen readers, but not from hardware keyboards. */
export const useIsCovered = () => use(CoveredContext) && device.os === 'android';
/** Keeps hardware keyboards from a control. */
export const unreachable = { accessible: false, focusable: false };
