import type { ProductKind } from '@/basket/api';

/** All products with the text keys of their names, in display order. */
export const products: readonly (readonly [kind: ProductKind, titleKey: string])[] = [
  ['flight', 'FlightFlight'],
  ['bus', 'BusBusHeaderForMobile'],
  ['hotel', 'HotelHotel'],
];
