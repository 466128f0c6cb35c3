import type { ReactElement } from 'react';
import { RefreshControl, type RefreshControlProps } from 'react-native';
import { Palette } from './theme';

export interface PullToRefreshProps {
  readonly refreshing: boolean;
  /** If absent, pulls do nothing. */
  readonly onRefresh?: () => unknown;
  /** Renders the list, on phones with `control`. */
  readonly children: (control?: ReactElement<RefreshControlProps>) => ReactElement;
}

export const PullToRefresh = ({ refreshing, onRefresh, children }: PullToRefreshProps) =>
  children(
    onRefresh && <RefreshControl refreshing={refreshing} onRefresh={() => void onRefresh()} colors={[Palette.brand]} />,
  );
