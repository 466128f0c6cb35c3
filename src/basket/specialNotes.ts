/*
 * Reads notes by product group from a reply. Titles lose their markup, contents keep theirs, and a
 * missing title, content or list of notes becomes empty, so users of the result needn't check for
 * them.
 */
import { id, list, record, string, transform, type ValueOf, withDefault } from '@/core/reply';
import { stripMarkup } from '@/ui/htmlParser';

/** The agency's notes for one product group. */
const SpecialNoteGroup = record({
  GroupId: id,
  Notes: withDefault(
    list(
      record({
        /** Plain text. */
        Title: withDefault(transform(string, stripMarkup), ''),
        /** HTML. */
        Content: withDefault(
          transform(string, (html) => html.replace('\n', '').trim()),
          '',
        ),
      }),
    ),
    [],
  ),
});
export type SpecialNoteGroup = ValueOf<typeof SpecialNoteGroup>;
export const SpecialNotes = list(SpecialNoteGroup);
