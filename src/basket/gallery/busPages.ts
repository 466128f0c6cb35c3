import type { BusPurchase } from '../bus/trip';
import { busBasket } from './busSample';

/** A guaranteed connection with a transfer in Ankara. */
export const twoBuses: BusPurchase = {
  products: busBasket.products.flatMap((product) => [
    product,
    {
      ...product,
      Id: 6,
      BookingCode: '5510982',
      Segments: product.Segments.map((segment) => ({
        ...segment,
        Origin: 'AŞTİ',
        OriginCity: 'Ankara',
        Destination: 'Nevşehir Otogarı',
        DestinationCity: 'Nevşehir',
        Duration: 255,
        DepartureTime: '2027-03-02T07:15:00',
        ArrivalTime: '2027-03-02T11:30:00',
      })),
    },
  ]),
  busSpecialNotes: [
    {
      GroupId: 1,
      Notes: [{ Title: 'Bagaj', Content: 'Yolcu başına 30 kg bagaj ücretsizdir.<br/>Fazlası ücretlidir.' }],
    },
  ],
};
