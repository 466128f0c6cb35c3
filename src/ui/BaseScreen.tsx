import { Component, type ErrorInfo, type ReactNode } from 'react';
import { View } from 'react-native';
import { useText } from '@/core/dictionary';
import { handleUIErrors } from '@/core/errors';
import { type Dispatch, useDispatch } from '@/core/state';
import { reloadIfOutdated } from '@/platform/updates';
import { EmptyState } from './EmptyState';
import { Palette } from './theme';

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
  /** After an update, files of the screen may be missing. */
  tryAgain = () => reloadIfOutdated().then(() => this.setState({ hasError: false }));
  override render() {
    return this.state.hasError ? <Failed tryAgain={this.tryAgain} /> : this.props.children;
  }
}
function Failed({ tryAgain }: { readonly tryAgain: () => unknown }) {
  const text = useText();
  return (
    <View style={{ flex: 1, backgroundColor: Palette.card }}>
      <EmptyState
        icon="warning"
        text={text('ErrorCodeAllUnknownError')}
        buttonText={text('PaymentTryAgain')}
        onPress={tryAgain}
      />
    </View>
  );
}

/** Error boundary around every screen, with a retry button. */
export const BaseScreen = ({ children }: { readonly children: ReactNode }) => (
  <Guard dispatch={useDispatch()}>{children}</Guard>
);
