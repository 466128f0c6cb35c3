import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ProductKind } from '@/basket/api';
import { getTicketSurnames } from '@/basket/travellers/inputRules';
import { withBusyOverlay } from '@/core/busyOverlay';
import { useText } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import type { Id } from '@/core/reply';
import { isError } from '@/core/serverError';
import { type Thunk, useDispatch } from '@/core/state';
import { validate } from '@/core/validate';
import { useResumePayments } from '@/payment/useResumePayments';
import { BaseScreen } from '@/ui/BaseScreen';
import { FooterBar } from '@/ui/FooterBar';
import { FormInput } from '@/ui/FormInput';
import { HeaderChatButton } from '@/ui/HeaderChatButton';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { maxLabelScale, Palette, Spacing, Typography } from '@/ui/theme';
import { useForm } from '@/ui/useForm';
import { fillUserBasket, getBasketId } from '../detail/useBasket';
import { products } from '../products';
import { FoundBooking } from './FoundBooking';

interface Found {
  readonly kind: ProductKind;
  readonly basketId: Id;
  /** The code searched for; a booking may have several. */
  readonly code: string;
}
type Form = { readonly pnr: string; readonly lastName: string };

/** Tickets may spell "Schäfer" as "Schaefer", so try both. */
const findByName =
  (
    kind: ProductKind,
    bookingCode: string,
    surname: string,
  ): Thunk<ReturnType<ReturnType<typeof fillUserBasket<ProductKind>>>> =>
  async (dispatch) => {
    const [first = '', ...others] = kind === 'hotel' ? [surname] : getTicketSurnames(kind, surname);
    let reply = await dispatch(fillUserBasket(kind, { bookingCode, lastName: first }));
    for (const lastName of others)
      if (isError(reply.failure, 'BasketDoesNotExist'))
        reply = await dispatch(fillUserBasket(kind, { bookingCode, lastName }));
    return reply;
  };

/** Finds a booking without an account, by code and a traveller's surname. */
const searchReservation =
  (kind: ProductKind, { pnr, lastName }: Form): Thunk<Promise<Found | undefined>> =>
  async (dispatch) => {
    const bookingCode = pnr.trim();
    const reply = await dispatch(withBusyOverlay(findByName(kind, bookingCode, lastName.trim()), 'searchReservation'));
    if (!reply) return;
    const isUnknown = isError(reply.failure, 'BasketDoesNotExist');
    if (reply.failure && !isUnknown) return void dispatch(handleApiError(reply.failure, 'searchReservation'));
    const { basket } = reply;
    if (!basket) return void dispatch(validate([['pnr', true, 'TripsNotFound']]));
    return { kind, basketId: getBasketId(basket), code: bookingCode.toUpperCase() };
  };

export function ReservationControlScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const [kind, setKind] = useState<ProductKind>('flight');
  const [found, setFound] = useState<Found>();
  const { form, field, showErrors } = useForm<Form>({ pnr: '', lastName: '' });
  useResumePayments();
  const search = async () => {
    const errors = dispatch(
      validate<keyof Form>([
        ['pnr', !form.pnr.trim(), 'TripsCodeMissing'],
        ['lastName', !form.lastName.trim(), 'TripsSurnameMissing'],
      ]),
    );
    if (errors) return showErrors(errors);
    setFound(await dispatch(searchReservation(kind, form)));
  };
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="MasterBookingControl">
          <HeaderChatButton />
        </ScreenHeader>
        <KeyboardScroll keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
          <View role="radiogroup" style={styles.kinds}>
            {products.map(([name, titleKey]) => (
              <Touchable
                key={name}
                role="radio"
                state={{ checked: name === kind }}
                style={[styles.kind, name === kind && styles.chosen]}
                onPress={() => {
                  setKind(name);
                  setFound(undefined);
                }}
              >
                <Text
                  maxFontSizeMultiplier={maxLabelScale}
                  style={[Typography.headline, name === kind && styles.white]}
                >
                  {text(titleKey)}
                </Text>
              </Touchable>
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
        <FooterBar text={text('UserSearchReservation')} onPress={search} />
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.card },
  page: { gap: Spacing.field, padding: Spacing.edge },
  kinds: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  kind: {
    flex: 1,
    minWidth: 64,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    borderWidth: 1,
    borderColor: Palette.border,
    borderRadius: 20,
  },
  chosen: { borderColor: Palette.action, backgroundColor: Palette.action },
  white: { color: Palette.onColor },
});
