import { createNavigatorFactory, StackRouter, useNavigationBuilder } from '@react-navigation/native';
import {
  Component,
  type CSSProperties,
  type ReactElement,
  type ReactNode,
  useEffectEvent,
  useLayoutEffect,
  useRef,
} from 'react';
import { movement } from '@/ui/motion';

// The browser moves its screens itself, and needs none of the views that a phone's stack puts around each of them: with
// four stacks inside each other, those would be most of what the first screen draws.

interface CardProps {
  readonly isOpen: boolean;
  readonly isSeen: boolean;
  readonly slides?: 'in' | 'out';
  readonly onMoved: () => void;
  readonly children: ReactNode;
}
const [aside, here] = [{ transform: 'translateX(100%)' }, { transform: 'none' }];
const place: CSSProperties = { position: 'absolute', inset: 0, flexDirection: 'column', background: '#f2f2f2' };
function Card({ isOpen, isSeen, slides, onMoved, children }: CardProps) {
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

interface Scene {
  readonly key: string;
  readonly drawn: ReactElement;
}
interface Props {
  readonly scenes: readonly Scene[];
}
interface State extends Props {
  /** What is seen besides the open screen while one of them moves: a closed one still has to be drawn. */
  readonly other?: Scene;
  readonly slides?: 'in' | 'out';
}
/** A change of the open screen shows both for a moment. */
class Pile extends Component<Props, State> {
  override state: State = { scenes: this.props.scenes };
  static getDerivedStateFromProps({ scenes }: Props, old: State): State {
    const [open, before] = [scenes.at(-1)!, old.scenes.at(-1)!];
    if (open.key === before.key) return { ...old, scenes };
    if (!movement(1)) return { scenes, other: undefined, slides: undefined };
    const isBack = old.scenes.some(({ key }) => key === open.key);
    return { scenes, other: before, slides: isBack ? 'out' : 'in' };
  }
  settle = () => this.setState({ other: undefined, slides: undefined });
  override render() {
    const { scenes, other, slides } = this.state;
    const open = scenes.at(-1)!.key;
    const isKept = scenes.some(({ key }) => key === other?.key);
    // A replaced screen lies under the new one, a closed one over what it gives way to
    const under = other && !isKept && slides === 'in' ? [other] : [];
    const over = other && !isKept && slides === 'out' ? [other] : [];
    const moving = slides === 'in' ? open : other?.key;
    return [...scenes.slice(0, -1), ...under, ...scenes.slice(-1), ...over].map(({ key, drawn }) => (
      <Card
        key={key}
        isOpen={key === open}
        isSeen={key === open || key === other?.key}
        slides={key === moving ? slides : undefined}
        onMoved={this.settle}
      >
        {drawn}
      </Card>
    ));
  }
}

interface NavigatorProps {
  readonly children: ReactNode;
  readonly screenLayout?: (props: { readonly children: ReactElement }) => ReactElement;
  readonly screenOptions?: object;
}
const frame: CSSProperties = { position: 'relative', display: 'flex', flex: 1, overflow: 'clip' };
function Cards(props: NavigatorProps) {
  const { state, descriptors, render } = useNavigationBuilder(StackRouter, props);
  const scenes = state.routes.map(({ key }) => ({ key, drawn: descriptors[key]!.render() }));
  return render(
    <div style={frame}>
      <Pile scenes={scenes} />
    </div>,
  );
}
export const createCards = createNavigatorFactory(Cards);
export const cardOptions = {};
