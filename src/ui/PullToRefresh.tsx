import type { ReactElement } from 'react';
import { RefreshControl, type RefreshControlProps } from 'react-native';
import { Tones } from './theme';

export interface PullToRefreshProps {
  readonly refreshing: boolean;
  /** Without it a pull does nothing. */
  readonly onRefresh?: () => unknown;
  /** The list, which takes the control on a phone. */
  readonly children: (control?: ReactElement<RefreshControlProps>) => ReactElement;
}

export const PullToRefresh = ({ refreshing, onRefresh, children }: PullToRefreshProps) =>
  children(
    onRefresh && <RefreshControl refreshing={refreshing} onRefresh={() => void onRefresh()} colors={[Tones.brand]} />,
  );
