import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Kind } from '@/basket/calls';
import { surnamesOnTickets } from '@/basket/travellers/typing';
import { busily } from '@/core/busy';
import { useText } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import { refuse as check } from '@/core/refuse';
import { isError } from '@/core/serverError';
import { type Step, useDispatch } from '@/core/state';
import { usePaymentsTakenUp } from '@/payment/usePaymentsTakenUp';
import { BaseScreen } from '@/ui/BaseScreen';
import { FootBar } from '@/ui/FootBar';
import { FormInput } from '@/ui/FormInput';
import { HeaderChat } from '@/ui/HeaderChat';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Letters, Space, Tones } from '@/ui/theme';
import { useForm } from '@/ui/useForm';
import { fillUserBasket, idOf } from '../detail/useBasket';
import { FoundBooking } from './FoundBooking';

const kinds: readonly (readonly [kind: Kind, titleKey: string])[] = [
  ['flight', 'FlightFlight'],
  ['bus', 'BusBusHeaderForMobile'],
  ['hotel', 'HotelHotel'],
];
interface Found {
  readonly kind: Kind;
  readonly basketId: number | string;
  /** By which it was found: each of its flights or buses may have one of its own. */
  readonly code: string;
}
type Form = { readonly pnr: string; readonly lastName: string };

/** Who is "Schäfer" to himself may be "Schaefer" on his ticket. */
const findByName =
  (kind: Kind, bookingCode: string, surname: string): Step<ReturnType<ReturnType<typeof fillUserBasket<Kind>>>> =>
  async (dispatch) => {
    const [first = '', ...others] = kind === 'hotel' ? [surname] : surnamesOnTickets(kind, surname);
    let reply = await dispatch(fillUserBasket(kind, { bookingCode, lastName: first }));
    for (const lastName of others)
      if (isError(reply.failure, 'BasketDoesNotExist'))
        reply = await dispatch(fillUserBasket(kind, { bookingCode, lastName }));
    return reply;
  };

/** A booking without an account: by its code and the surname of somebody on it. */
const searchReservation =
  (kind: Kind, { pnr, lastName }: Form): Step<Promise<Found | undefined>> =>
  async (dispatch) => {
    const bookingCode = pnr.trim();
    const reply = await dispatch(busily(findByName(kind, bookingCode, lastName.trim()), 'searchReservation'));
    if (!reply) return;
    const isUnknown = isError(reply.failure, 'BasketDoesNotExist');
    if (reply.failure && !isUnknown) return void dispatch(handleApiError(reply.failure, 'searchReservation'));
    const { basket } = reply;
    const products = basket && ('products' in basket ? basket.products : basket.Products);
    if (!basket || !products?.length) return void dispatch(check([['pnr', true, 'TripsNotFound']]));
    return { kind, basketId: idOf(basket), code: bookingCode.toUpperCase() };
  };

export function ReservationControlScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const [kind, setKind] = useState<Kind>('flight');
  const [found, setFound] = useState<Found>();
  const { form, field, refuse } = useForm<Form>({ pnr: '', lastName: '' });
  usePaymentsTakenUp();
  const search = async () => {
    const refused = dispatch(
      check<keyof Form>([
        ['pnr', !form.pnr.trim(), 'TripsCodeMissing'],
        ['lastName', !form.lastName.trim(), 'TripsSurnameMissing'],
      ]),
    );
    if (refused) return refuse(refused);
    setFound(await dispatch(searchReservation(kind, form)));
  };
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="MasterBookingControl">
          <HeaderChat />
        </ScreenHeader>
        <KeyboardScroll keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
          <View role="radiogroup" style={styles.kinds}>
            {kinds.map(([name, titleKey]) => (
              <Touch
                key={name}
                role="radio"
                state={{ checked: name === kind }}
                style={[styles.kind, name === kind && styles.chosen]}
                onPress={() => {
                  setKind(name);
                  setFound(undefined);
                }}
              >
                <Text style={[Letters.name, name === kind && styles.white]}>{text(titleKey)}</Text>
              </Touch>
            ))}
          </View>
          <FormInput
            description={text(kind === 'hotel' ? 'HotelReservationCode' : 'UserYourPnr')}
            autoCapitalize="characters"
            autoCorrect={false}
            autoComplete="off"
            {...field('pnr', 'lastName')}
          />
          <FormInput
            description={text('UserYourSurname')}
            autoComplete="family-name"
            autoCapitalize="words"
            {...field('lastName')}
            onSubmitEditing={search}
          />
          {found && <FoundBooking key={`${found.kind} ${found.basketId} ${found.code}`} {...found} />}
        </KeyboardScroll>
        <FootBar text={text('UserSearchReservation')} onPress={search} />
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.card },
  page: { gap: Space.field, padding: Space.edge },
  kinds: { flexDirection: 'row', gap: 8 },
  kind: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    borderWidth: 1,
    borderColor: Tones.border,
    borderRadius: 20,
  },
  chosen: { borderColor: Tones.action, backgroundColor: Tones.action },
  white: { color: Tones.onColor },
});
