import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { today } from '@/core/day';
import { counted, useText } from '@/core/dictionary';
import { isEmail, tidyEmail } from '@/core/email';
import { latest } from '@/core/latest';
import { type Refused, refuse } from '@/core/refuse';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { userActions } from '@/core/userActions';
import type { AirportAutoCompleteItem } from '@/criteria/places';
import { Checkbox } from '@/ui/Checkbox';
import { dayText } from '@/ui/dayText';
import { EmailField } from '@/ui/Fields';
import { ImageAssets } from '@/ui/ImageAssets';
import { LormoIcons } from '@/ui/LormoIcons';
import { Sheet } from '@/ui/Sheet';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { Corners, Letters, LormoImages, Tones } from '@/ui/theme';
import { useModel } from '@/ui/useModel';
import { createFlightAlarm } from './priceAlarm';

interface CardProps {
  readonly picture: ImageSourcePropType;
  readonly children: ReactNode;
}
/** The trip that is watched: always for one adult in economy class. */
function RouteCard({ picture, children }: CardProps) {
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const criteria = useSelector(({ Flight }) => Flight.search.searchCriteria);
  const airports = useSelector(({ StaticData }) => StaticData.airports.values);
  const cities = useSelector(({ StaticData }) => StaticData.localizedAirportCities.values);
  if (!criteria) return null;
  const nameOf = ({ code, isCity }: AirportAutoCompleteItem) =>
    cities[(isCity ? code : airports[code]?.CityCode) + languageCode] ?? code;
  const { tripType, date, originDestination } = criteria;
  const days = [date.departure, ...(tripType.roundTrip.isSelected ? [date.return] : [])];
  return (
    <View style={styles.card}>
      <View style={styles.route}>
        <View style={styles.fill}>
          <View style={styles.places}>
            <Text style={Letters.name}>{nameOf(originDestination.origin)}</Text>
            <LormoIcons name="exhange" size={LormoImages.small} style={{ color: Tones.action }} />
            <Text style={Letters.name}>{nameOf(originDestination.destination)}</Text>
          </View>
          <Text style={styles.dates}>
            {days.map((day) => dayText(day, languageCode, { isShort: true, hasYear: true })).join(' - ')}
          </Text>
          <Text style={styles.pax}>{`${counted(text, 1, 'FlightPassenger')}, ${text('FlightEconomy') ?? ''}`}</Text>
        </View>
        <Image source={picture} resizeMode="contain" style={styles.clock} />
      </View>
      {children}
    </View>
  );
}

interface Model {
  readonly email: string;
  /** Whether the address accepts mailings: as far as the server has told, else as the box says that it brings up. */
  readonly mailing: 'unknown' | 'allowed' | 'ticked' | 'refused';
}
const Model = ({ email }: { readonly email: string }): Model => ({ email, mailing: 'unknown' });
const nextCheck = latest();

interface Props {
  readonly isOpen: boolean;
  readonly close: () => void;
}
/** Asks the server to write when the searched trip gets cheaper, and says so when it has agreed. */
export function FlightPriceAlarm({ isOpen, close }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const userEmail = useSelector(({ SessionTracer }) => SessionTracer.user.email);
  const [{ email, mailing }, patch] = useModel(Model, { email: userEmail });
  const [isSending, setSending] = useState(false);
  const [refused, setRefused] = useState<Refused<'email'>>();
  const [isSet, setSet] = useState(false);

  const checkMailing = async (given: string) => {
    const address = tidyEmail(given);
    if (!isEmail(address)) return;
    const isNewest = nextCheck();
    const isAllowed = await dispatch(userActions.getIsMailingAllowed(address, false));
    if (isNewest()) patch({ mailing: isAllowed ? 'allowed' : 'ticked' });
  };
  const checkFirst = useEffectEvent(checkMailing);
  useEffect(() => void checkFirst(userEmail), [userEmail]);

  const hasBox = mailing === 'ticked' || mailing === 'refused';
  const setPriceAlarm = async () => {
    const wrong = dispatch(refuse([['email' as const, !isEmail(tidyEmail(email)), 'ErrorCodeEmailValidation']]));
    setRefused(wrong);
    if (isSending || wrong) return;
    setSending(true);
    const isCreated = await dispatch(createFlightAlarm(email, mailing === 'allowed' || mailing === 'ticked'));
    setSending(false);
    if (!isCreated) return;
    close();
    setSet(true);
  };
  const [before, after] = (text('UserPriceAlarmSuccessDescription2') ?? '').split('{0}');
  return (
    <>
      <Sheet
        isVisible={isOpen}
        closeModal={close}
        title={text('UserPriceAlarmFormTitle')}
        foot={
          <SubmitButtonBlue
            text={text('UserPriceAlarmFormCreateAlarm')}
            wrapperStyle={isSending && { opacity: 0.5 }}
            onPress={setPriceAlarm}
          />
        }
      >
        <RouteCard picture={ImageAssets.icon_alarm_clock_orange}>
          <Text style={styles.below}>
            <Text style={styles.bold}>{dayText(today(), languageCode, { hasYear: true })}</Text>
            {` ${text('UserPriceAlarmFormDescription') ?? ''}`}
          </Text>
        </RouteCard>
        <EmailField
          description={text('UserYourEmailAddress')}
          error={refused}
          placeholder={text('EmailSubscriptionEmailInputPlaceholder')}
          value={email}
          onChangeText={(typed) => {
            setRefused(undefined);
            // What the server said was about the address before
            patch({ email: typed, ...(!hasBox && { mailing: 'unknown' }) });
            nextCheck();
          }}
          onBlur={() => void checkMailing(email)}
        />
        <Text style={styles.info}>{`* ${text('UserPriceAlarmFormEmailInfo') ?? ''}`}</Text>
        {hasBox && (
          <Checkbox
            size={22}
            title={text('MasterMailingAgreement')}
            checked={mailing === 'ticked'}
            onPress={() => patch({ mailing: mailing === 'ticked' ? 'refused' : 'ticked' })}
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
    borderColor: Tones.line,
    borderRadius: Corners.card,
    backgroundColor: Tones.card,
  },
  route: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  places: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, marginBottom: 4 },
  dates: Letters.small,
  pax: { ...Letters.small, color: Tones.quiet },
  clock: { width: 40, height: 40 },
  below: {
    ...Letters.text,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: Tones.line,
  },
  bold: { fontWeight: '700' },
  info: { ...Letters.small, marginVertical: 8, color: Tones.quiet },
});
