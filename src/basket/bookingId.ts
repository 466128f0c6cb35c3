import { id, type Reader } from '@/core/reply';

/** The id of a product, ticket or passenger. Typed as a number until all features accept `Id`. */
export const bookingId = id as Reader<number | undefined>;
