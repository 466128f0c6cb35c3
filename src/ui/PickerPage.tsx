/*
 * Lays out a modal page with a search field and a close button at the top and the caller's rows
 * below. It doesn't filter anything: the field's props go straight to `FormInput`, so matching the
 * rows to the input is up to the caller. The field's placeholder also names the modal.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { FormInput, type FormInputProps } from './FormInput';
import { IconButton } from './IconButton';
import { LormoIcons } from './LormoIcons';
import { FullScreenModal, useTopInset } from './SlidingModal';
import { LormoImages, Palette, Spacing } from './theme';

/**
 * Everything but `close` and `children` is handed on to the search field.
 */
interface Props extends FormInputProps {
  readonly close: () => unknown;
  /** The rows to choose from. */
  readonly children: ReactNode;
}

/**
 * The same element serves every render. The field's props are spread after it, so a `fontIcon`
 * from the caller replaces it.
 */
const searchIcon = <LormoIcons name="search" size={LormoImages.medium} style={{ color: Palette.muted }} />;

/** A full-screen list with a search field. */
export function PickerPage({ close, children, ...field }: Props) {
  const text = useText();
  const paddingTop = useTopInset();
  return (
    <FullScreenModal label={field.placeholder} closeModal={close}>
      <View style={[styles.page, { paddingTop }]}>
        <View style={styles.head}>
          <View style={styles.field}>
            <FormInput fontIcon={searchIcon} {...field} />
          </View>
          <IconButton label={text('LabelClose') ?? ''} wrapperStyle={styles.close} onPress={close}>
            <LormoIcons name="cancel" size={LormoImages.medium} style={{ color: Palette.muted }} />
          </IconButton>
        </View>
        {children}
      </View>
    </FullScreenModal>
  );
}

/**
 * `head` has no padding on the right, since the close button, larger than its icon, fills that
 * space.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'center', paddingLeft: Spacing.edge, paddingBottom: 8 },
  field: { flex: 1 },
  close: { width: 52, height: 52, alignItems: 'center', justifyContent: 'center' },
});
