import type * as Phone from './unseen';

/** Browsers lay out and paint the whole page for each letter, unless a part may wait until it comes near. */
const waits: object = { contentVisibility: 'auto', containIntrinsicSize: 'auto 640px' };
// Room for what is drawn around a focused field, which such a part cuts off
export const unseen: typeof Phone.unseen = { ...waits, marginHorizontal: -2, paddingHorizontal: 2, paddingBottom: 2 };
