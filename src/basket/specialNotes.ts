import { stripMarkup } from '@/ui/htmlParser';

/** The agency's notes for one product group. */
export interface SpecialNoteGroup {
  readonly GroupId: number;
  /** `Title` is plain text, `Content` markup. */
  readonly Notes: readonly { readonly Title: string; readonly Content: string }[];
}

export const SpecialNotes = (groups: readonly SpecialNoteGroup[] | null | undefined): readonly SpecialNoteGroup[] =>
  (groups ?? []).map(({ GroupId, Notes }) => ({
    GroupId,
    Notes: (Notes ?? []).map(({ Title, Content }) => ({
      Title: stripMarkup(Title ?? ''),
      Content: (Content ?? '').replace('\n', '').trim(),
    })),
  }));
