import type { ReactElement, ReactNode } from 'react';
import { FlatList, type ListRenderItem, StyleSheet, View } from 'react-native';
import { frameWidth } from '@/platform/window';
import { CornerClose } from './CornerClose';
import { Frame, type FrameProps } from './Frame';
import { KeyboardScroll } from './KeyboardScroll';
import { PullToRefresh } from './PullToRefresh';
import { Text } from './Text';
import { Colors, LormoFonts } from './theme';

interface SheetProps extends FrameProps {
  readonly modalHeader?: ReactNode;
  readonly headerTitle?: string;
  readonly headerDescription?: string;
  readonly modalFooter?: ReactNode;
}

const Sheet = ({ children, ...frame }: FrameProps & { readonly children: ReactNode }) => (
  <Frame place="bottom" {...frame} style={styles.size}>
    <View style={styles.sheet}>
      {children}
      <CornerClose onPress={frame.closeModal} />
    </View>
  </Frame>
);
const Header = ({ modalHeader, headerTitle, headerDescription }: Omit<SheetProps, keyof FrameProps>) => (
  <View style={styles.header}>
    {modalHeader}
    {!!headerTitle && (
      <Text role="heading" style={styles.title}>
        {headerTitle}
      </Text>
    )}
    {!!headerDescription && <Text style={styles.description}>{headerDescription}</Text>}
  </View>
);

/** A sheet from the bottom with a header, a scrolling content and a footer. */
export const SideDrawer = ({ modalContent, ...rest }: SheetProps & { readonly modalContent?: ReactNode }) => {
  const { modalHeader, headerTitle, headerDescription, modalFooter, ...frame } = rest;
  return (
    <Sheet label={headerTitle} {...frame}>
      <KeyboardScroll contentContainerStyle={styles.content}>
        <Header modalHeader={modalHeader} headerTitle={headerTitle} headerDescription={headerDescription} />
        {modalContent}
        {modalFooter}
      </KeyboardScroll>
    </Sheet>
  );
};

interface ListProps<Row> extends SheetProps {
  readonly data: readonly Row[];
  readonly renderItem: ListRenderItem<Row>;
  readonly refreshing?: boolean;
  readonly onRefresh?: () => unknown;
  readonly listHeaderComponent?: ReactElement;
  readonly listFooterComponent?: ReactElement;
}
/** The same sheet around a list that can be pulled to refresh. */
export function SideDrawerFlatList<Row>(props: ListProps<Row>) {
  const { modalHeader, headerTitle, headerDescription, modalFooter, data, renderItem, ...rest } = props;
  const { refreshing = false, onRefresh, listHeaderComponent, listFooterComponent, ...frame } = rest;
  return (
    <Sheet label={headerTitle} {...frame}>
      <View style={[styles.content, styles.fill]}>
        <Header modalHeader={modalHeader} headerTitle={headerTitle} headerDescription={headerDescription} />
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
            />
          )}
        </PullToRefresh>
        {modalFooter}
      </View>
    </Sheet>
  );
}

const edge = frameWidth * 0.05;
const styles = StyleSheet.create({
  fill: { flex: 1 },
  size: { height: '80%' },
  sheet: {
    flex: 1,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    overflow: 'hidden',
    backgroundColor: Colors.white,
  },
  content: { padding: edge },
  header: { gap: 6, marginBottom: 12, paddingRight: 44 },
  title: { fontSize: LormoFonts.medium, fontWeight: '700', color: Colors.black_3 },
  description: { fontSize: LormoFonts.small, lineHeight: 20, color: Colors.grey_8 },
});
