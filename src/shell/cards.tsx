import { createNavigatorFactory, StackActions, StackRouter, useNavigationBuilder } from '@react-navigation/native';
import { Component, type ReactElement, type ReactNode } from 'react';
import { movement } from '@/ui/motion';
import { Card, Table } from './card';

// A stack of our own: with four of them inside each other, the views that the usual one puts around each screen would be
// half of what the first screen draws.

interface Scene {
  readonly key: string;
  readonly drawn: ReactElement;
}
interface Props {
  readonly scenes: readonly Scene[];
  readonly onBack: (key: string) => void;
}
interface State {
  readonly scenes: readonly Scene[];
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
  /** A finger pulls the open screen aside: the one below comes to light. */
  pull = () => this.setState(({ scenes }) => ({ other: scenes.at(-2) }));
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
        isFirst={key === scenes[0]!.key}
        isSeen={key === open || key === other?.key}
        slides={key === moving ? slides : undefined}
        onMoved={this.settle}
        onPull={this.pull}
        onBack={() => this.props.onBack(key)}
      >
        {drawn}
      </Card>
    ));
  }
}

interface NavigatorProps {
  readonly children: ReactNode;
  readonly screenLayout?: (props: { readonly children: ReactElement }) => ReactElement;
}
function Cards(props: NavigatorProps) {
  const { state, descriptors, navigation, render } = useNavigationBuilder(StackRouter, props);
  const scenes = state.routes.map(({ key }) => ({ key, drawn: descriptors[key]!.render() }));
  const back = (source: string) => navigation.dispatch({ ...StackActions.pop(), source, target: state.key });
  return render(
    <Table>
      <Pile scenes={scenes} onBack={back} />
    </Table>,
  );
}
/** A stack of screens, of which the upper one slides over the others. */
export const createCards = createNavigatorFactory(Cards);
