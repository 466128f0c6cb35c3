import { useEffect, useEffectEvent, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { dayOf } from '@/core/day';
import { useText } from '@/core/dictionary';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { GenderType, userLanguage } from '@/core/user';
import { phoneText } from '@/refdata/phoneNumber';
import { dotted } from '@/ui/dayText';
import { Empty } from '@/ui/Empty';
import { IconButton } from '@/ui/IconButton';
import { ImageAssets } from '@/ui/ImageAssets';
import { LormoIcons } from '@/ui/LormoIcons';
import { NotLoaded } from '@/ui/NotLoaded';
import { SideDrawerFlatList } from '@/ui/SideDrawer';
import { Skeleton } from '@/ui/Skeleton';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Touch } from '@/ui/Touch';
import { Letters, Space, Tones } from '@/ui/theme';
import type { BasketPassenger } from '../flightBasket';
import { deleteFromHistory, fillPassengerHistory, type HistoryPlace } from './history';
import { IndefinitePassportDate } from './traveller';

interface Props {
  readonly place: HistoryPlace;
  /** The passenger type that is wanted; none for contacts. */
  readonly paxType?: number;
  /** The sex whose seat it is: nobody else may take it. */
  readonly seatOf?: number;
  readonly isVisible: boolean;
  readonly onChosen: (record: BasketPassenger) => unknown;
  readonly close: () => unknown;
}

/** Whom a member has booked for before: fills a form with one, or forgets them. */
export function HistoryPicker({ place, paxType, seatOf, isVisible, onChosen, close }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const { passengers, contacts } = useSelector(place.read);
  const [isEdited, setEdited] = useState(false);
  const [isBusy, setBusy] = useState(false);
  const isPassenger = paxType !== undefined;
  const title = isPassenger ? 'FlightPreviousPassengers' : 'FlightPreviousContacts';
  const anybodys = GenderType.RatherNotSay.id;
  const fits = ({ Type, Gender }: BasketPassenger) =>
    Type === paxType && (seatOf === undefined || [seatOf, anybodys].includes(Gender ?? anybodys));
  const records = isPassenger ? passengers?.filter(fits) : contacts;
  const work = async (step: Step<Promise<void>>) => {
    if (isBusy) return;
    setBusy(true);
    await dispatch(step);
    setBusy(false);
    setEdited(false);
  };
  const forget = (record: BasketPassenger) => work(deleteFromHistory(place, record, isPassenger));
  const load = () => work(fillPassengerHistory(place, { isQuiet: true }));
  const opened = useEffectEvent(() => {
    if (!records) void load();
  });
  useEffect(() => {
    if (isVisible) opened();
  }, [isVisible]);
  const inPlaceOfRows =
    records === undefined ? (
      isBusy ? (
        <Skeleton height={64} count={3} />
      ) : (
        <NotLoaded retry={load} />
      )
    ) : (
      <Empty icon="passenger_info" title={text('FlightNobodyYet')} />
    );
  return (
    <SideDrawerFlatList
      isVisible={isVisible}
      closeModal={close}
      headerTitle={text(title)}
      headerDescription={text(`${title}Description`)}
      data={records ?? []}
      refreshing={isBusy}
      listFooterComponent={records?.length ? undefined : inPlaceOfRows}
      listHeaderComponent={
        !records?.length ? undefined : (
          <TextButton
            text={text(isEdited ? 'FlightCloseEdit' : 'FlightEdit')}
            textStyle={styles.edit}
            onPress={() => setEdited(!isEdited)}
          />
        )
      }
      renderItem={({ item }) => {
        const name = isPassenger ? `${item.FirstName ?? ''} ${item.LastName ?? ''}` : (item.Email ?? '');
        return (
          <View style={styles.row}>
            <Touch
              style={styles.record}
              onPress={() => {
                close();
                onChosen(item);
              }}
            >
              {isPassenger ? <Passenger record={item} name={name} /> : <Contact record={item} />}
            </Touch>
            {isEdited && (
              <IconButton
                label={`${text('CampaignGeneralCampaignRemove') ?? ''}: ${name}`}
                wrapperStyle={styles.remove}
                onPress={() => forget(item)}
              >
                <LormoIcons name="cancel" size={14} style={{ color: Tones.error }} />
              </IconButton>
            )}
          </View>
        );
      }}
    />
  );
}

function Passenger({ record, name }: { readonly record: BasketPassenger; readonly name: string }) {
  const text = useText();
  const language = useSelector(userLanguage);
  const countries = useSelector(({ StaticData }) => StaticData.localizedCountries.values);
  const { BirthDate, CitizenNo, PassportNo, PassportValidDate, Nationality, Gender } = record;
  const lastDay =
    PassportValidDate && dayOf(PassportValidDate) === IndefinitePassportDate
      ? text('UserIndefinite')
      : dotted(PassportValidDate ?? undefined);
  const identity = Number(CitizenNo) ? ` - ${CitizenNo}` : '';
  return (
    <>
      <Image
        source={Gender === GenderType.Female.id ? ImageAssets.avatar_female : ImageAssets.avatar_male}
        style={styles.avatar}
      />
      <View style={styles.words}>
        <Text numberOfLines={1} style={Letters.name}>
          {name}
        </Text>
        <Text style={styles.small}>{`${dotted(BirthDate ?? undefined)}${identity}`}</Text>
        {!!PassportNo && <Text style={styles.small}>{`${PassportNo} - ${lastDay}`}</Text>}
        {!!Nationality && <Text style={styles.small}>{countries[Nationality + language]}</Text>}
      </View>
    </>
  );
}
function Contact({ record: { MobilePhoneNumber, Email } }: { readonly record: BasketPassenger }) {
  const text = useText();
  const line = (key: string, value?: string | null) => (
    <Text numberOfLines={1} style={Letters.text}>
      <Text style={styles.bold}>{text(key)}: </Text>
      {value}
    </Text>
  );
  return (
    <View style={styles.words}>
      {line('MasterPhone', phoneText(MobilePhoneNumber ?? ''))}
      {line('UserEmail', Email)}
    </View>
  );
}

const styles = StyleSheet.create({
  edit: { ...Letters.text, color: Tones.action, textDecorationLine: 'underline' },
  row: { flexDirection: 'row', alignItems: 'center', borderTopWidth: 1, borderColor: Tones.line },
  record: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: Space.field, minHeight: 64, paddingVertical: 10 },
  avatar: { width: 40, height: 40, borderRadius: 20 },
  words: { flex: 1, gap: 2 },
  small: { ...Letters.small, color: Tones.quiet },
  bold: { fontWeight: '700' },
  remove: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
