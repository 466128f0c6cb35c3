import { withoutMarkup } from '@/ui/htmlReader';

/** What the agency writes to the buyers of one group of products. */
export interface SpecialNoteGroup {
  readonly GroupId: number;
  /** `Title` is plain text, `Content` markup. */
  readonly Notes: readonly { readonly Title: string; readonly Content: string }[];
}

/** Of flights or buses. */
export const SpecialNotes = (groups: readonly SpecialNoteGroup[] | null | undefined): readonly SpecialNoteGroup[] =>
  (groups ?? []).map(({ GroupId, Notes }) => ({
    GroupId,
    Notes: (Notes ?? []).map(({ Title, Content }) => ({
      Title: withoutMarkup(Title ?? ''),
      Content: (Content ?? '').replace('\n', '').trim(),
    })),
  }));
