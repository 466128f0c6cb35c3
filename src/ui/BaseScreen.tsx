import { Component, type ErrorInfo, type ReactNode } from 'react';
import { View } from 'react-native';
import { useText } from '@/core/dictionary';
import { handleUIErrors } from '@/core/errors';
import { type Dispatch, useDispatch } from '@/core/state';
import { Empty } from './Empty';
import { Tones } from './theme';

interface Props {
  readonly dispatch: Dispatch;
  readonly children: ReactNode;
}
class Guard extends Component<Props> {
  static getDerivedStateFromError = () => ({ hasError: true });
  override state = { hasError: false };
  override componentDidCatch(error: Error, { componentStack }: ErrorInfo) {
    this.props.dispatch(handleUIErrors(error, componentStack));
  }
  override render() {
    return this.state.hasError ? <Failed tryAgain={() => this.setState({ hasError: false })} /> : this.props.children;
  }
}
function Failed({ tryAgain }: { readonly tryAgain: () => void }) {
  const text = useText();
  return (
    <View style={{ flex: 1, backgroundColor: Tones.card }}>
      <Empty
        icon="warning"
        text={text('ErrorCodeAllUnknownError')}
        buttonText={text('PaymentTryAgain')}
        onPress={tryAgain}
      />
    </View>
  );
}

/** Around every screen: when drawing it fails it says so and can be drawn anew, and the rest goes on. */
export const BaseScreen = ({ children }: { readonly children: ReactNode }) => (
  <Guard dispatch={useDispatch()}>{children}</Guard>
);
