import { Component, type ErrorInfo, type ReactNode } from 'react';
import { View } from 'react-native';
import { handleUIErrors } from '@/core/errors';
import { type Dispatch, useDispatch } from '@/core/state';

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
  tryAgain = () => {
    this.setState({ hasError: false });
    return false;
  };
  override render() {
    return this.state.hasError ? (
      <View style={{ flex: 1 }} onStartShouldSetResponder={this.tryAgain} />
    ) : (
      this.props.children
    );
  }
}

/** Around every screen: when drawing it fails it turns empty, the traveller is told, and the next tap draws it anew. */
export const BaseScreen = ({ children }: { readonly children: ReactNode }) => (
  <Guard dispatch={useDispatch()}>{children}</Guard>
);
