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
import { getAnimationDuration } from '@/ui/motion';

// Replaces React Navigation's native stack in browsers, with fewer views and a smaller script

interface CardProps {
  readonly isOpen: boolean;
  readonly isVisible: boolean;
  readonly animation?: 'in' | 'out';
  readonly onSettled: () => void;
  readonly children: ReactNode;
}
const [offScreen, onScreen] = [{ transform: 'translateX(100%)' }, { transform: 'none' }];
const place: CSSProperties = { position: 'absolute', inset: 0, flexDirection: 'column', background: '#f2f2f2' };
function Card({ isOpen, isVisible, animation, onSettled, children }: CardProps) {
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

interface Scene {
  readonly key: string;
  readonly element: ReactElement;
}
interface Props {
  readonly scenes: readonly Scene[];
}
interface State {
  readonly scenes: readonly Scene[];
  /** The other screen that is visible during a transition. A closed one has to stay mounted for it. */
  readonly other?: Scene;
  readonly slides?: 'in' | 'out';
}
/** Shows both screens during a transition. */
class CardStack extends Component<Props, State> {
  override state: State = { scenes: this.props.scenes };
  static getDerivedStateFromProps({ scenes }: Props, old: State): State {
    const [open, before] = [scenes.at(-1)!, old.scenes.at(-1)!];
    if (open.key === before.key) return { ...old, scenes };
    if (!getAnimationDuration(1)) return { scenes, other: undefined, slides: undefined };
    const isBack = old.scenes.some(({ key }) => key === open.key);
    return { scenes, other: before, slides: isBack ? 'out' : 'in' };
  }
  settle = () => this.setState({ other: undefined, slides: undefined });
  override render() {
    const { scenes, other, slides } = this.state;
    const open = scenes.at(-1)!.key;
    const isStillOpen = scenes.some(({ key }) => key === other?.key);
    // A replaced screen is rendered below the new one, a closed one above it
    const below = other && !isStillOpen && slides === 'in' ? [other] : [];
    const above = other && !isStillOpen && slides === 'out' ? [other] : [];
    const moving = slides === 'in' ? open : other?.key;
    return [...scenes.slice(0, -1), ...below, ...scenes.slice(-1), ...above].map(({ key, element }) => (
      <Card
        key={key}
        isOpen={key === open}
        isVisible={key === open || key === other?.key}
        animation={key === moving ? slides : undefined}
        onSettled={this.settle}
      >
        {element}
      </Card>
    ));
  }
}

const frame: CSSProperties = { position: 'relative', display: 'flex', flex: 1, overflow: 'clip' };
function StackNavigator(props: { readonly children: ReactNode; readonly screenOptions?: object }) {
  const { state, descriptors, render } = useNavigationBuilder(StackRouter, props);
  const scenes = state.routes.map(({ key }) => ({ key, element: descriptors[key]!.render() }));
  return render(
    <div style={frame}>
      <CardStack scenes={scenes} />
    </div>,
  );
}
export const createStackNavigator = createNavigatorFactory(StackNavigator);
export const getScreenOptions = () => ({});
