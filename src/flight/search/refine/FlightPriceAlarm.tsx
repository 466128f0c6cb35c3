import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { today } from '@/core/day';
import { counted, useText } from '@/core/dictionary';
import { isEmail } from '@/core/email';
import { latest } from '@/core/latest';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { userActions } from '@/core/userActions';
import type { AirportAutoCompleteItem } from '@/criteria/places';
import { InlineCheckBox } from '@/ui/Checkbox';
import { FormInput } from '@/ui/FormInput';
import { ImageAssets } from '@/ui/ImageAssets';
import { LormoIcons } from '@/ui/LormoIcons';
import { Sheet } from '@/ui/Sheet';
import { Text } from '@/ui/Text';
import { SubmitButtonOrange } from '@/ui/TextButton';
import { Colors, LormoFonts, LormoImages } from '@/ui/theme';
import { useModel } from '@/ui/useModel';
import { dayWithYear } from './dateTexts';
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
            <Text numberOfLines={1} style={styles.place}>
              {nameOf(originDestination.origin)}
            </Text>
            <LormoIcons name="exhange" size={LormoImages.small} style={{ color: Colors.lormo_red }} />
            <Text numberOfLines={1} style={styles.place}>
              {nameOf(originDestination.destination)}
            </Text>
          </View>
          <Text style={styles.dates}>{days.map((day) => dayWithYear(day, languageCode)).join(' - ')}</Text>
          <Text style={styles.pax}>{`${counted(text, 1, 'FlightPassenger')}, ${text('FlightEconomy') ?? ''}`}</Text>
        </View>
        <Image source={picture} resizeMode="contain" style={styles.clock} />
      </View>
      {children}
    </View>
  );
}
const Head = ({ picture, title }: { readonly picture: ImageSourcePropType; readonly title?: string }) => (
  <View style={styles.head}>
    <Image source={picture} resizeMode="contain" style={styles.picture} />
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
  </View>
);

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
  const [isSending, send] = useState(false);
  const [isSet, confirm] = useState(false);

  const checkMailing = async (address: string) => {
    if (!isEmail(address.trim())) return;
    const isNewest = nextCheck();
    const isAllowed = await dispatch(userActions.getIsMailingAllowed(address, false));
    if (isNewest()) patch({ mailing: isAllowed ? 'allowed' : 'ticked' });
  };
  const checkFirst = useEffectEvent(checkMailing);
  useEffect(() => void checkFirst(userEmail), [userEmail]);

  const hasBox = mailing === 'ticked' || mailing === 'refused';
  const setPriceAlarm = async () => {
    if (isSending) return;
    send(true);
    const isCreated = await dispatch(createFlightAlarm(email, mailing === 'allowed' || mailing === 'ticked'));
    send(false);
    if (!isCreated) return;
    close();
    confirm(true);
  };
  const [before, after] = (text('UserPriceAlarmSuccessDescription2') ?? '').split('{0}');
  return (
    <>
      <Sheet isVisible={isOpen} closeModal={close}>
        <Head picture={ImageAssets.icon_alarm_clock_orange} title={text('UserPriceAlarmFormTitle')} />
        <RouteCard picture={ImageAssets.icon_alarm_clock_gray}>
          <Text style={styles.below}>
            <Text style={styles.bold}>{dayWithYear(today(), languageCode)}</Text>
            {` ${text('UserPriceAlarmFormDescription') ?? ''}`}
          </Text>
        </RouteCard>
        <FormInput
          description={text('UserYourEmailAddress')}
          placeholder={text('EmailSubscriptionEmailInputPlaceholder')}
          value={email}
          keyboardType="email-address"
          autoComplete="email"
          autoCorrect={false}
          onChangeText={(typed) => {
            // What the server said was about the address before
            patch({ email: typed.toLowerCase(), ...(!hasBox && { mailing: 'unknown' }) });
            nextCheck();
          }}
          onBlur={() => void checkMailing(email)}
        />
        <Text style={styles.info}>{`* ${text('UserPriceAlarmFormEmailInfo') ?? ''}`}</Text>
        {hasBox && (
          <InlineCheckBox
            title={text('MasterMailingAgreement')}
            checked={mailing === 'ticked'}
            onPress={() => patch({ mailing: mailing === 'ticked' ? 'refused' : 'ticked' })}
          />
        )}
        <SubmitButtonOrange
          text={text('UserPriceAlarmFormCreateAlarm')}
          wrapperStyle={[styles.submit, isSending && { opacity: 0.5 }]}
          onPress={setPriceAlarm}
        />
      </Sheet>
      <Sheet isVisible={isSet} closeModal={() => confirm(false)}>
        <Head picture={ImageAssets.icon_success_orange} title={text('UserPriceAlarmSuccessTitle')} />
        <Text style={styles.done}>{text('UserPriceAlarmSuccessDescription')}</Text>
        <RouteCard picture={ImageAssets.icon_alarm_clock_orange}>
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
  head: { alignItems: 'center', gap: 10, marginTop: 4, marginBottom: 16 },
  picture: { width: LormoImages.xxlarge, height: LormoImages.xxlarge },
  title: { fontSize: LormoFonts.large, fontWeight: '700', color: Colors.black_1 },
  card: {
    marginBottom: 20,
    borderWidth: 1,
    borderColor: Colors.grey_3,
    borderRadius: 12,
    backgroundColor: Colors.white,
  },
  route: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  places: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  place: { flexShrink: 1, fontSize: LormoFonts.medium, fontWeight: '700', color: Colors.black_1 },
  dates: { marginTop: 8, fontSize: LormoFonts.xsmall_2, color: Colors.black_3 },
  pax: { marginTop: 4, fontSize: LormoFonts.small, fontStyle: 'italic', color: Colors.grey_8 },
  clock: { width: 40, height: 40 },
  below: {
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: Colors.grey_3,
    fontSize: LormoFonts.small,
    lineHeight: 19,
    color: Colors.black_3,
  },
  bold: { fontWeight: '700' },
  info: { marginVertical: 8, fontSize: LormoFonts.xsmall_2, lineHeight: 17, color: Colors.grey_8 },
  submit: { minHeight: 50, marginTop: 16 },
  done: { marginBottom: 16, textAlign: 'center', fontSize: LormoFonts.small_1, color: Colors.black_3 },
});
