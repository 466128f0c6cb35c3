import { type CSSProperties, useEffect, useRef, useState } from 'react';
import { useIsMenuOpen } from '@/ui/menuStatus';
import type * as Phone from './MenuFrame';

/** Keeps the focus out of the closed menu, and hides it once it has slid out. */
export const MenuFrame: typeof Phone.MenuFrame = ({ children }) => {
  const isOpen = useIsMenuOpen();
  const [isShown, setShown] = useState(isOpen);
  if (isOpen && !isShown) setShown(true);
  const menu = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (isOpen) return menu.current?.focus();
    const slidOut = setTimeout(() => setShown(false), 300);
    return () => clearTimeout(slidOut);
  }, [isOpen]);
  return (
    <div ref={menu} tabIndex={-1} inert={!isOpen} style={{ ...frame, display: isShown ? 'flex' : 'none' }}>
      {children}
    </div>
  );
};

const frame: CSSProperties = { flex: 1, flexDirection: 'column', minHeight: 0, outline: 0 };
