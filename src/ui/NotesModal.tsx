/*
 * Lists notes below each other in a centred modal. `NotesModal` opens it only if it is wanted and
 * there is something to show, and `NoteRow` lays out each note as a heading over text, an icon
 * beside text, or HTML.
 */
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { CenteredModal } from './CenteredModal';
import { Html } from './Html';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { LormoImages, Palette, Typography } from './theme';

export interface Note {
  /** A heading. */
  readonly tag?: string;
  readonly value: string;
  /** Shows an info icon instead of the heading. */
  readonly isInfo?: boolean;
  readonly isHtml?: boolean;
}

/**
 * `isHtml` wins over `isInfo`: an HTML note keeps its heading and gets no icon, while a plain info
 * note drops its `tag`. `!!tag` keeps an empty string from becoming a child of the View, since
 * React Native takes strings only inside a Text.
 */
const NoteRow = ({ tag, value, isInfo, isHtml }: Note) => (
  <View style={[styles.note, isInfo && !isHtml && styles.marked]}>
    {isInfo && !isHtml && (
      <LormoIcons name="info-with-circle" size={LormoImages.small} style={{ color: Palette.action, marginTop: 2 }} />
    )}
    {!!tag && (!isInfo || isHtml) && <Text style={styles.tag}>{tag}</Text>}
    {isHtml ? <Html html={value} /> : <Text style={styles.text}>{value}</Text>}
  </View>
);

interface Props {
  readonly isVisible: boolean;
  /** If empty, nothing opens. */
  readonly notes: readonly Note[];
  readonly closeModal: () => unknown;
}
/** The important notes about a booking. */
export const NotesModal = ({ isVisible, notes, closeModal }: Props) => (
  <CenteredModal
    isVisible={isVisible && notes.length > 0}
    closeModal={closeModal}
    title={useText()('FlightImportantNotes')}
    content={notes.map((note, index) => <NoteRow key={index} {...note} />)}
  />
);

/**
 * Without `flexShrink`, a long text beside the icon would run out of the row instead of wrapping.
 */
const styles = StyleSheet.create({
  note: { gap: 4, marginTop: 16 },
  marked: { flexDirection: 'row', gap: 8 },
  tag: { ...Typography.body, fontWeight: '600' },
  text: { ...Typography.body, flexShrink: 1, color: Palette.text },
});
