import { createNavigatorFactory, StackActions, StackRouter, useNavigationBuilder } from '@react-navigation/native';
import { Component, type ReactElement, type ReactNode } from 'react';
import { getAnimationDuration } from '@/ui/motion';
import { StackCard, StackFrame } from './StackCard';

// A custom stack: with four nested stacks, the wrapper views of the standard one would make up half of the first
// screen's views.

interface Scene {
  readonly key: string;
  readonly element: ReactElement;
}
interface Props {
  readonly scenes: readonly Scene[];
  readonly onBack: (key: string) => void;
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
  /** During a swipe back, the previous screen is visible. */
  revealPrevious = () => this.setState(({ scenes }) => ({ other: scenes.at(-2) }));
  override render() {
    const { scenes, other, slides } = this.state;
    const open = scenes.at(-1)!.key;
    const isStillOpen = scenes.some(({ key }) => key === other?.key);
    // A replaced screen is rendered below the new one, a closed one above it
    const below = other && !isStillOpen && slides === 'in' ? [other] : [];
    const above = other && !isStillOpen && slides === 'out' ? [other] : [];
    const moving = slides === 'in' ? open : other?.key;
    return [...scenes.slice(0, -1), ...below, ...scenes.slice(-1), ...above].map(({ key, element }) => (
      <StackCard
        key={key}
        isOpen={key === open}
        isFirst={key === scenes[0]!.key}
        isVisible={key === open || key === other?.key}
        animation={key === moving ? slides : undefined}
        onSettled={this.settle}
        onSwipeStart={this.revealPrevious}
        onBack={() => this.props.onBack(key)}
      >
        {element}
      </StackCard>
    ));
  }
}

interface NavigatorProps {
  readonly children: ReactNode;
  readonly screenLayout?: (props: { readonly children: ReactElement }) => ReactElement;
}
function StackNavigator(props: NavigatorProps) {
  const { state, descriptors, navigation, render } = useNavigationBuilder(StackRouter, props);
  const scenes = state.routes.map(({ key }) => ({ key, element: descriptors[key]!.render() }));
  const back = (source: string) => navigation.dispatch({ ...StackActions.pop(), source, target: state.key });
  return render(
    <StackFrame>
      <CardStack scenes={scenes} onBack={back} />
    </StackFrame>,
  );
}
export const createStackNavigator = createNavigatorFactory(StackNavigator);
