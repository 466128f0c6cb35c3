import { useEffect, useEffectEvent, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { toDay } from '@/core/day';
import { useText } from '@/core/dictionary';
import { type Thunk, useDispatch, useSelector } from '@/core/state';
import { GenderType, userLanguage } from '@/core/user';
import { formatPhoneNumber } from '@/refdata/phoneNumber';
import { EmptyState } from '@/ui/EmptyState';
import { formatNumericDate } from '@/ui/formatDay';
import { IconButton } from '@/ui/IconButton';
import { ImageAssets } from '@/ui/ImageAssets';
import { LoadError } from '@/ui/LoadError';
import { LormoIcons } from '@/ui/LormoIcons';
import { SideDrawerFlatList } from '@/ui/SideDrawer';
import { Skeleton } from '@/ui/Skeleton';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Touchable } from '@/ui/Touchable';
import { Palette, Spacing, Typography } from '@/ui/theme';
import { type BasketPassenger, getFullName } from '../passenger';
import { toBirthDay } from './birthDates';
import { deleteFromHistory, fillPassengerHistory, type HistoryStore } from './history';
import { IndefinitePassportDate } from './traveller';

interface Props {
  readonly history: HistoryStore;
  /** Passenger type to list; absent for contacts. */
  readonly paxType?: number;
  /** Hides passengers of the other gender. */
  readonly seatGender?: number;
  readonly isVisible: boolean;
  readonly onSelect: (record: BasketPassenger) => unknown;
  readonly close: () => unknown;
}

/** Passengers and contacts of earlier bookings, to select or delete. */
export function HistoryPicker({ history, paxType, seatGender, isVisible, onSelect, close }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const { passengers, contacts } = useSelector(history.select);
  const [isEdited, setEdited] = useState(false);
  const [isBusy, setBusy] = useState(false);
  const isPassenger = paxType !== undefined;
  const title = isPassenger ? 'FlightPreviousPassengers' : 'FlightPreviousContacts';
  const unspecified = GenderType.RatherNotSay.id;
  const isSelectable = ({ Type = 0, Gender }: BasketPassenger) =>
    Type === paxType && (seatGender === undefined || [seatGender, unspecified].includes(Gender ?? unspecified));
  const records = isPassenger ? passengers?.filter(isSelectable) : contacts;
  const run = async (step: Thunk<Promise<void>>) => {
    if (isBusy) return;
    setBusy(true);
    await dispatch(step);
    setBusy(false);
    setEdited(false);
  };
  const deleteRecord = (record: BasketPassenger) => run(deleteFromHistory(history, record, isPassenger));
  const load = () => run(fillPassengerHistory(history, { silent: true }));
  const opened = useEffectEvent(() => {
    if (!records) void load();
  });
  useEffect(() => {
    if (isVisible) opened();
  }, [isVisible]);
  const placeholder =
    records === undefined ? (
      isBusy ? (
        <Skeleton height={64} count={3} />
      ) : (
        <LoadError onRetry={load} />
      )
    ) : (
      <EmptyState icon="passenger_info" title={text('FlightNobodyYet')} />
    );
  return (
    <SideDrawerFlatList
      isVisible={isVisible}
      closeModal={close}
      headerTitle={text(title)}
      headerDescription={text(`${title}Description`)}
      data={records ?? []}
      refreshing={isBusy}
      listFooterComponent={records?.length ? undefined : placeholder}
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
        const name = isPassenger ? getFullName(item) : (item.Email ?? '');
        return (
          <View style={styles.row}>
            <Touchable
              style={styles.record}
              onPress={() => {
                close();
                onSelect(item);
              }}
            >
              {isPassenger ? <Passenger record={item} name={name} /> : <Contact record={item} />}
            </Touchable>
            {isEdited && (
              <IconButton
                label={`${text('CampaignGeneralCampaignRemove') ?? ''}: ${name}`}
                wrapperStyle={styles.remove}
                onPress={() => deleteRecord(item)}
              >
                <LormoIcons name="cancel" size={14} style={{ color: Palette.error }} />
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
    PassportValidDate && toDay(PassportValidDate) === IndefinitePassportDate
      ? text('UserIndefinite')
      : formatNumericDate(PassportValidDate);
  const birthDate = formatNumericDate(toBirthDay(BirthDate));
  const identity = Number(CitizenNo) ? `${CitizenNo}` : '';
  return (
    <>
      <Image
        source={Gender === GenderType.Female.id ? ImageAssets.avatar_female : ImageAssets.avatar_male}
        style={styles.avatar}
      />
      <View style={styles.words}>
        <Text numberOfLines={1} style={Typography.headline}>
          {name}
        </Text>
        <Text style={styles.small}>{[birthDate, identity].filter(Boolean).join(' - ')}</Text>
        {!!PassportNo && <Text style={styles.small}>{`${PassportNo} - ${lastDay}`}</Text>}
        {!!Nationality && <Text style={styles.small}>{countries[Nationality + language]}</Text>}
      </View>
    </>
  );
}
function Contact({ record: { MobilePhoneNumber, Email } }: { readonly record: BasketPassenger }) {
  const text = useText();
  const line = (key: string, value?: string) => (
    <Text numberOfLines={1} style={Typography.body}>
      <Text style={styles.bold}>{text(key)}: </Text>
      {value}
    </Text>
  );
  return (
    <View style={styles.words}>
      {line('MasterPhone', formatPhoneNumber(MobilePhoneNumber ?? ''))}
      {line('UserEmail', Email)}
    </View>
  );
}

const styles = StyleSheet.create({
  edit: { ...Typography.body, color: Palette.action, textDecorationLine: 'underline' },
  row: { flexDirection: 'row', alignItems: 'center', borderTopWidth: 1, borderColor: Palette.divider },
  record: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.field,
    minHeight: 64,
    paddingVertical: 10,
  },
  avatar: { width: 40, height: 40, borderRadius: 20 },
  words: { flex: 1, gap: 2 },
  small: { ...Typography.caption, color: Palette.muted },
  bold: { fontWeight: '700' },
  remove: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
