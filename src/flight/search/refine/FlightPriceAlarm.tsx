import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { today } from '@/core/day';
import { formatCount, useText } from '@/core/dictionary';
import { isEmail, normalizeEmail } from '@/core/email';
import { createRequestGuard } from '@/core/requestGuard';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { userActions } from '@/core/userActions';
import { type FormErrors, validate } from '@/core/validate';
import type { AirportAutoCompleteItem } from '@/criteria/places';
import { Checkbox } from '@/ui/Checkbox';
import { EmailField } from '@/ui/Fields';
import { formatDay } from '@/ui/formatDay';
import { ImageAssets } from '@/ui/ImageAssets';
import { LormoIcons } from '@/ui/LormoIcons';
import { Sheet } from '@/ui/Sheet';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { LormoImages, Palette, Radius, Typography } from '@/ui/theme';
import { toNonBreaking } from '@/ui/toNonBreaking';
import { useModel } from '@/ui/useModel';
import { createFlightAlarm } from './priceAlarm';

interface CardProps {
  readonly picture: ImageSourcePropType;
  readonly children: ReactNode;
}
/** The watched trip, always for one adult in economy class. */
function RouteCard({ picture, children }: CardProps) {
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const criteria = useSelector(({ Flight }) => Flight.search.searchCriteria);
  const airports = useSelector(({ StaticData }) => StaticData.airports.values);
  const cities = useSelector(({ StaticData }) => StaticData.localizedAirportCities.values);
  if (!criteria) return null;
  const getCityName = ({ code, isCity }: AirportAutoCompleteItem) =>
    cities[(isCity ? code : airports[code]?.CityCode) + languageCode] ?? code;
  const { tripType, date, originDestination } = criteria;
  const days = [date.departure, ...(tripType.roundTrip.isSelected ? [date.return] : [])];
  return (
    <View style={styles.card}>
      <View style={styles.route}>
        <View style={styles.fill}>
          <View style={styles.places}>
            <Text style={Typography.headline}>{getCityName(originDestination.origin)}</Text>
            <LormoIcons name="exhange" size={LormoImages.small} style={{ color: Palette.action }} />
            <Text style={Typography.headline}>{getCityName(originDestination.destination)}</Text>
          </View>
          <Text style={styles.dates}>
            {days.map((day) => toNonBreaking(formatDay(day, languageCode, { hasYear: true }))).join(' - ')}
          </Text>
          <Text style={styles.pax}>{`${formatCount(text, 1, 'FlightPassenger')}, ${text('FlightEconomy') ?? ''}`}</Text>
        </View>
        <Image source={picture} resizeMode="contain" style={styles.clock} />
      </View>
      {children}
    </View>
  );
}

interface Model {
  readonly email: string;
  /** Whether the consent checkbox is shown. Undefined until the server has said if the address accepts mailings. */
  readonly isMailingAsked?: boolean;
  readonly isMailingAccepted: boolean;
}
const Model = ({ email }: { readonly email: string }): Model => ({ email, isMailingAccepted: true });
const startMailingRequest = createRequestGuard();

interface Props {
  readonly isOpen: boolean;
  readonly onClose: () => void;
}
/** Creates an e-mail alert for price drops of the searched trip and confirms it. */
export function FlightPriceAlarm({ isOpen, onClose }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const userEmail = useSelector(({ SessionTracer }) => SessionTracer.user.email);
  const [{ email, isMailingAsked, isMailingAccepted }, patch] = useModel(Model, { email: userEmail });
  const [isSending, setSending] = useState(false);
  const [formErrors, setFormErrors] = useState<FormErrors<'email'>>();
  const [isSet, setSet] = useState(false);

  /** Shows the consent checkbox if the address needs it, and returns whether it does. */
  const checkMailing = async (typedEmail: string) => {
    const normalizedEmail = normalizeEmail(typedEmail);
    if (!isEmail(normalizedEmail)) return false;
    const isNewest = startMailingRequest();
    const isAsked = !(await dispatch(userActions.getIsMailingAllowed(normalizedEmail, false)));
    if (isNewest()) patch({ isMailingAsked: isAsked });
    return isAsked;
  };
  const checkOnOpen = useEffectEvent(() => void checkMailing(email));
  useEffect(() => {
    if (isOpen) checkOnOpen();
  }, [isOpen]);

  const setPriceAlarm = async () => {
    const wrong = dispatch(validate([['email' as const, !isEmail(normalizeEmail(email)), 'ErrorCodeEmailValidation']]));
    setFormErrors(wrong);
    if (isSending || wrong) return;
    setSending(true);
    // If the checkbox appears only now, the user has to see it before anything is sent
    const canSend = isMailingAsked !== undefined || !(await checkMailing(email));
    const isCreated = canSend && (await dispatch(createFlightAlarm(email, isMailingAccepted)));
    setSending(false);
    if (!isCreated) return;
    onClose();
    setSet(true);
  };
  const [before, after] = (text('UserPriceAlarmSuccessDescription2') ?? '').split('{0}');
  return (
    <>
      <Sheet
        isVisible={isOpen}
        closeModal={onClose}
        title={text('UserPriceAlarmFormTitle')}
        footer={
          <SubmitButtonBlue
            text={text('UserPriceAlarmFormCreateAlarm')}
            wrapperStyle={isSending && { opacity: 0.5 }}
            onPress={setPriceAlarm}
          />
        }
      >
        <RouteCard picture={ImageAssets.icon_alarm_clock_orange}>
          <Text style={styles.below}>
            <Text style={styles.bold}>{formatDay(today(), languageCode, { hasYear: true })}</Text>
            {` ${text('UserPriceAlarmFormDescription') ?? ''}`}
          </Text>
        </RouteCard>
        <EmailField
          description={text('UserYourEmailAddress')}
          error={formErrors}
          placeholder={text('EmailSubscriptionEmailInputPlaceholder')}
          value={email}
          onChangeText={(typed) => {
            setFormErrors(undefined);
            // The server's reply was for the previous address
            patch({ email: typed, isMailingAsked: isMailingAsked || undefined });
            startMailingRequest();
          }}
          onBlur={() => void checkMailing(email)}
        />
        <Text style={styles.info}>{`* ${text('UserPriceAlarmFormEmailInfo') ?? ''}`}</Text>
        {isMailingAsked && (
          <Checkbox
            size={22}
            title={text('MasterMailingAgreement')}
            checked={isMailingAccepted}
            onPress={() => patch({ isMailingAccepted: !isMailingAccepted })}
          />
        )}
      </Sheet>
      <Sheet
        isVisible={isSet}
        closeModal={() => setSet(false)}
        title={text('UserPriceAlarmSuccessTitle')}
        description={text('UserPriceAlarmSuccessDescription')}
      >
        <RouteCard picture={ImageAssets.icon_success_orange}>
          <Text style={styles.below}>
            {before}
            <Text style={styles.bold}>{email}</Text>
            {after}
          </Text>
        </RouteCard>
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  card: {
    marginBottom: 20,
    borderWidth: 1,
    borderColor: Palette.divider,
    borderRadius: Radius.card,
    backgroundColor: Palette.card,
  },
  route: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  places: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, marginBottom: 4 },
  dates: Typography.caption,
  pax: { ...Typography.caption, color: Palette.muted },
  clock: { width: 40, height: 40 },
  below: {
    ...Typography.body,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: Palette.divider,
  },
  bold: { fontWeight: '700' },
  info: { ...Typography.caption, marginVertical: 8, color: Palette.muted },
});
