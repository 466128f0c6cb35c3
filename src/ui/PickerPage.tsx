import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { FormInput, type FormInputProps } from './FormInput';
import { FullFrame, useTopSpace } from './Frame';
import { IconButton } from './IconButton';
import { LormoIcons } from './LormoIcons';
import { LormoImages, Space, Tones } from './theme';

interface Props extends FormInputProps {
  readonly close: () => unknown;
  /** The rows to choose from. */
  readonly children: ReactNode;
}

const glass = <LormoIcons name="search" size={LormoImages.medium} style={{ color: Tones.quiet }} />;

/** The page on which something is searched and chosen. */
export function PickerPage({ close, children, ...field }: Props) {
  const text = useText();
  const paddingTop = useTopSpace();
  return (
    <FullFrame label={field.placeholder} closeModal={close}>
      <View style={[styles.page, { paddingTop }]}>
        <View style={styles.head}>
          <View style={styles.field}>
            <FormInput fontIcon={glass} {...field} />
          </View>
          <IconButton label={text('LabelClose') ?? ''} wrapperStyle={styles.close} onPress={close}>
            <LormoIcons name="cancel" size={LormoImages.medium} style={{ color: Tones.quiet }} />
          </IconButton>
        </View>
        {children}
      </View>
    </FullFrame>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'center', paddingLeft: Space.edge, paddingBottom: 8 },
  field: { flex: 1 },
  close: { width: 52, height: 52, alignItems: 'center', justifyContent: 'center' },
});
