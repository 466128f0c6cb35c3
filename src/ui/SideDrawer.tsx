import type { ReactElement, ReactNode } from 'react';
import { FlatList, type ListRenderItem } from 'react-native';
import { PullToRefresh } from './PullToRefresh';
import { Sheet } from './Sheet';
import type { SlidingModalProps } from './SlidingModal';
import { Spacing } from './theme';

interface DrawerProps extends Omit<SlidingModalProps, 'label'> {
  readonly modalHeader?: ReactNode;
  readonly headerTitle?: string;
  readonly headerDescription?: string;
  readonly modalFooter?: ReactNode;
}

/** A sheet with a title, scrolling content and a footer. */
export const SideDrawer = (props: DrawerProps & { readonly modalContent?: ReactNode }) => {
  const { modalHeader, headerTitle, headerDescription, modalFooter, modalContent, ...frame } = props;
  return (
    <Sheet title={headerTitle} description={headerDescription} footer={modalFooter} {...frame}>
      {modalHeader}
      {modalContent}
    </Sheet>
  );
};

interface ListProps<Row> extends DrawerProps {
  readonly data: readonly Row[];
  readonly renderItem: ListRenderItem<Row>;
  readonly refreshing?: boolean;
  readonly onRefresh?: () => unknown;
  readonly listHeaderComponent?: ReactElement;
  readonly listFooterComponent?: ReactElement;
}
/** `SideDrawer` for a list with pull to refresh. */
export function SideDrawerFlatList<Row>(props: ListProps<Row>) {
  const { modalHeader, headerTitle, headerDescription, modalFooter, data, renderItem, ...rest } = props;
  const { refreshing = false, onRefresh, listHeaderComponent, listFooterComponent, ...frame } = rest;
  return (
    <Sheet title={headerTitle} description={headerDescription} footer={modalFooter} hasList {...frame}>
      {modalHeader}
      <PullToRefresh refreshing={refreshing} onRefresh={onRefresh}>
        {(refreshControl) => (
          <FlatList
            data={data}
            renderItem={renderItem}
            keyExtractor={(_, index) => `${index}`}
            refreshControl={refreshControl}
            ListHeaderComponent={listHeaderComponent}
            ListFooterComponent={listFooterComponent}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={{ paddingBottom: Spacing.sheet }}
          />
        )}
      </PullToRefresh>
    </Sheet>
  );
}
