import { type CSSProperties, type ReactNode, useEffectEvent, useLayoutEffect, useRef } from 'react';
import type * as Phone from './StackCard';

const [offScreen, onScreen] = [{ transform: 'translateX(100%)' }, { transform: 'none' }];
const place: CSSProperties = { position: 'absolute', inset: 0, flexDirection: 'column', background: '#f2f2f2' };
export function StackCard({ isOpen, isVisible, animation, onSettled, children }: Phone.StackCardProps) {
  const card = useRef<HTMLDivElement>(null);
  const onAnimationEnd = useEffectEvent(onSettled);
  useLayoutEffect(() => {
    if (!animation) return;
    const keyframes = animation === 'in' ? [offScreen, onScreen] : [onScreen, offScreen];
    const move = card.current!.animate(keyframes, { duration: 280, easing: 'cubic-bezier(.2, 0, 0, 1)', fill: 'both' });
    move.onfinish = onAnimationEnd;
    return () => move.cancel();
  }, [animation]);
  return (
    <div ref={card} inert={!isOpen} aria-hidden={!isOpen} style={{ ...place, display: isVisible ? 'flex' : 'none' }}>
      {children}
    </div>
  );
}

const table: CSSProperties = { position: 'relative', display: 'flex', flex: 1, overflow: 'clip' };
export const StackFrame = ({ children }: { readonly children: ReactNode }) => <div style={table}>{children}</div>;
