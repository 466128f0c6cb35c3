import { type CSSProperties, type ReactNode, useEffectEvent, useLayoutEffect, useRef } from 'react';
import type * as Phone from './card';

const [aside, here] = [{ transform: 'translateX(100%)' }, { transform: 'none' }];
const place: CSSProperties = { position: 'absolute', inset: 0, flexDirection: 'column', background: '#f2f2f2' };
export function Card({ isOpen, isSeen, slides, onMoved, children }: Phone.CardProps) {
  const card = useRef<HTMLDivElement>(null);
  const moved = useEffectEvent(onMoved);
  useLayoutEffect(() => {
    if (!slides) return;
    const way = slides === 'in' ? [aside, here] : [here, aside];
    const move = card.current!.animate(way, { duration: 280, easing: 'cubic-bezier(.2, 0, 0, 1)', fill: 'both' });
    move.onfinish = moved;
    return () => move.cancel();
  }, [slides]);
  return (
    <div ref={card} inert={!isOpen} aria-hidden={!isOpen} style={{ ...place, display: isSeen ? 'flex' : 'none' }}>
      {children}
    </div>
  );
}

const table: CSSProperties = { position: 'relative', display: 'flex', flex: 1, overflow: 'clip' };
export const Table = ({ children }: { readonly children: ReactNode }) => <div style={table}>{children}</div>;
