import { StyleSheet } from 'react-native';
import { FlightSection } from '@/basket/flights/FlightSection';
import type { ReserveResult } from '@/basket/reservation';
import { ProductStatus } from '@/basket/statuses';
import { useText } from '@/core/dictionary';
import { searchAnew } from '@/core/navigation';
import { useDispatch } from '@/core/state';
import { FootBar } from '@/ui/FootBar';
import { PrimaryInfo } from '@/ui/InfoBox';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { Space } from '@/ui/theme';

const over: readonly string[] = [
  ProductStatus.RESERVATION_CANCELLED.value,
  ProductStatus.RESERVATION_EXPIRED.value,
  ProductStatus.PRE_BOOKING_CANCELLED.value,
];
/** Given back or run out. */
export const isOver = ({ products }: Pick<ReserveResult, 'products'>) =>
  products.every(({ FlightStatus = '' }) => over.includes(FlightStatus));

interface Props {
  readonly reservation: ReserveResult;
  /** It was given back on this page. */
  readonly isCancelled: boolean;
}
/** Nothing is held any more, so there is nothing to pay or to insure: only a new search helps. */
export function ReservationOver({ reservation, isCancelled }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page}>
        <PrimaryInfo text={text('FlightReservationOver')} />
        <FlightSection page="reserve" purchase={reservation} isCancelled={isCancelled} />
      </KeyboardScroll>
      <FootBar text={text('FlightSearchAgain')} onPress={() => dispatch(searchAnew())} />
    </>
  );
}

const styles = StyleSheet.create({ page: { gap: Space.group, padding: Space.edge } });
