import { useEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import type * as Phone from './Overlay';

/** Modals are appended to the body, so the overlay is appended there too, after them. */
export const Overlay: typeof Phone.Overlay = ({ isPassThrough, children }) => {
  const [place] = useState(() => Object.assign(document.createElement('div'), { className: 'on-top' }));
  useEffect(() => {
    document.body.append(place);
    return () => place.remove();
  }, [place]);
  const pointerEvents = isPassThrough ? 'none' : 'auto';
  return createPortal(
    <div style={{ position: 'fixed', inset: 0, zIndex: 9999, display: 'flex', pointerEvents }}>{children}</div>,
    place,
  );
};
