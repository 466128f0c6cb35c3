import { useEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import type * as Phone from './OnTop';

/** The browser's windows stand behind the page's root in the document: so does this, and behind them. */
export const OnTop: typeof Phone.OnTop = ({ isLight, children }) => {
  const [place] = useState(() => Object.assign(document.createElement('div'), { className: 'on-top' }));
  useEffect(() => {
    document.body.append(place);
    return () => place.remove();
  }, [place]);
  const pointerEvents = isLight ? 'none' : 'auto';
  return createPortal(
    <div style={{ position: 'fixed', inset: 0, zIndex: 9999, display: 'flex', pointerEvents }}>{children}</div>,
    place,
  );
};
