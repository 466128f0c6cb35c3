import { StyleSheet } from 'react-native';
import { FlightSection } from '@/basket/flights/FlightSection';
import type { ReserveResult } from '@/basket/reservation';
import { ProductStatus } from '@/basket/statuses';
import { useText } from '@/core/dictionary';
import { startNewSearch } from '@/core/navigation';
import { useDispatch } from '@/core/state';
import { FooterBar } from '@/ui/FooterBar';
import { PrimaryInfo } from '@/ui/InfoBox';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { Spacing } from '@/ui/theme';

const closedStatuses: readonly string[] = [
  ProductStatus.RESERVATION_CANCELLED.value,
  ProductStatus.RESERVATION_EXPIRED.value,
  ProductStatus.PRE_BOOKING_CANCELLED.value,
];
/** Cancelled or expired. */
export const isReservationClosed = ({ products }: Pick<ReserveResult, 'products'>) =>
  products.every(({ FlightStatus = '' }) => closedStatuses.includes(FlightStatus));

interface Props {
  readonly reservation: ReserveResult;
  /** Cancelled on this page. */
  readonly isCancelled: boolean;
}
/** Shown when a reservation was cancelled or has expired. */
export function ClosedReservation({ reservation, isCancelled }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page}>
        <PrimaryInfo text={text('FlightReservationOver')} />
        <FlightSection page="reserve" purchase={reservation} isCancelled={isCancelled} />
      </KeyboardScroll>
      <FooterBar text={text('FlightSearchAgain')} onPress={() => dispatch(startNewSearch())} />
    </>
  );
}

const styles = StyleSheet.create({ page: { gap: Spacing.group, padding: Spacing.edge } });
