import { type ComponentType, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { interpolate, useText } from '@/core/dictionary';
import { type Observable, useObservable } from '@/core/observable';
import { useDispatch, useSelector } from '@/core/state';
import { GenderType, userIsMember } from '@/core/user';
import { PaxTypes } from '@/criteria/passengers';
import { CountryField } from '@/refdata/CountryField';
import { useCallingCode } from '@/refdata/pickers';
import { Checkbox } from '@/ui/Checkbox';
import { FieldRow } from '@/ui/FieldRow';
import { FormSection } from '@/ui/FormSection';
import { getReturnKeyProps } from '@/ui/getReturnKeyProps';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Palette, Spacing, Typography } from '@/ui/theme';
import { formatTravellerTitle } from '../travellerTitle';
import { getBirthDateRange, getPassportDateRange } from './birthDates';
import { needsPassport, type TravelRules } from './checks';
import { HistoryPickerButton } from './HistoryPickerButton';
import { fillPassengerHistory, fillTraveller, type HistoryStore } from './history';
import { getTicketNameRule } from './inputRules';
import {
  CitizenNoField,
  DayField,
  GenderField,
  MileNumberField,
  NameField,
  PassportNoField,
  SurnameField,
} from './TravellerFields';
import { setTraveller, type TravelForm, useFieldErrors } from './travelForm';
import { type IdentityModel, milePrefix } from './traveller';

interface Props {
  readonly form: Observable<TravelForm>;
  readonly rules: TravelRules;
  readonly history: HistoryStore;
  /** Read-only, since the travellers are already booked. */
  readonly isLocked?: boolean;
}
export function TravellerForms(props: Props) {
  const { form, history } = props;
  const dispatch = useDispatch();
  const text = useText();
  const count = useObservable(form, ({ travellers }) => travellers.length);
  const isMember = useSelector(userIsMember);
  useEffect(() => {
    if (isMember) void dispatch(fillPassengerHistory(history, { silent: true }));
  }, [isMember, dispatch, history]);
  return (
    <SummarySection title={text('FlightPassengerInformation')} icon="passenger_info" isLocked={props.isLocked}>
      {Array.from({ length: count }, (_, index) => (
        <TravellerForm key={index} index={index} {...props} />
      ))}
    </SummarySection>
  );
}

type TextName = 'name' | 'surname' | 'identity' | 'passportNo' | 'mileNumber';
interface TravellerRef {
  readonly form: Observable<TravelForm>;
  readonly index: number;
}
const useTravellerField = <Name extends keyof IdentityModel>({ form, index }: TravellerRef, name: Name) =>
  useObservable(form, ({ travellers }) => travellers[index]![name]);

type FieldProps = Parameters<typeof NameField>[0];
interface ConnectedFieldProps extends Omit<FieldProps, 'value' | 'onChange'> {
  readonly as: ComponentType<FieldProps>;
  readonly place: TravellerRef;
  readonly name: TextName;
}
/** Re-renders only this field. */
const ConnectedField = ({ as: Field, place, name, ...rest }: ConnectedFieldProps) => (
  <Field
    {...rest}
    value={useTravellerField(place, name)}
    onChange={(typed) => setTraveller(place.form, place.index, { [name]: typed })}
  />
);

function TravellerForm({ form, rules, history, isLocked, index }: Props & { readonly index: number }) {
  const dispatch = useDispatch();
  const text = useText();
  const place = { form, index };
  const nationality = useTravellerField(place, 'nationality');
  const gender = useTravellerField(place, 'gender');
  const birthDate = useTravellerField(place, 'birthDate');
  const passportDate = useTravellerField(place, 'passportDate');
  const isPassportDateNoLimit = useTravellerField(place, 'isPassportDateNoLimit');
  const paxType = useTravellerField(place, 'paxType');
  const [ticket] = useTravellerField(place, 'tickets');
  const hasMiles = useObservable(form, ({ travellers }) => travellers[index]!.mileNumber !== milePrefix);
  const errors = useFieldErrors(form, index);
  const callingCode = useCallingCode(nationality);
  const [focused, setFocused] = useState<TextName>();
  const [isMileOpen, setMileOpen] = useState(false);
  const { product, nameLengths, departure, lastDay, mileAirline } = rules;
  const isFlight = product === 'flight';

  /** On the return, the infant will be two and need a seat. */
  const willTurnTwo =
    paxType === PaxTypes.INFANT.id && !!birthDate && birthDate < getBirthDateRange(paxType, lastDay, 12).first;

  const set = (patch: Partial<IdentityModel>) => setTraveller(form, index, patch);
  const field = (name: TextName, next?: TextName) => ({
    place,
    name,
    error: errors[name],
    editable: !isLocked,
    focus: focused === name,
    ...getReturnKeyProps(!!next),
    onSubmitEditing: () => setFocused(next),
    onBlur: () => setFocused(undefined),
  });
  const title = isFlight
    ? formatTravellerTitle(text, index + 1, paxType)
    : interpolate(text('BusSeatNumber'), ticket?.seatNumber ?? '');
  const seatGender = gender === GenderType.Male.id ? 'UserMale' : 'UserFemale';
  return (
    <FormSection aria-label={title} isOffscreen={index > 1} style={[styles.card, index > 0 && styles.next]}>
      <View>
        <View style={styles.head}>
          <Text role="heading" aria-level={3} style={Typography.headline}>
            {title}
          </Text>
          {!isFlight && <Text style={styles.quiet}>{`(${text(seatGender)?.toLowerCase() ?? ''})`}</Text>}
        </View>
        {!isLocked && (
          <HistoryPickerButton
            history={history}
            paxType={paxType}
            seatGender={isFlight ? undefined : gender}
            onSelect={(record) => dispatch(fillTraveller(form, index, record))}
          />
        )}
      </View>
      <CountryField
        description={text('UserNationality')}
        code={nationality}
        isReadOnly={isLocked}
        error={errors.nationality}
        onChange={({ code }) => {
          if (code !== nationality) set({ nationality: code });
        }}
      />
      {callingCode === '+90' && <ConnectedField as={CitizenNoField} {...field('identity', 'name')} />}
      <FieldRow>
        <ConnectedField
          as={NameField}
          inputRule={getTicketNameRule(product, nationality, nameLengths.first)}
          {...field('name', 'surname')}
        />
        <ConnectedField
          as={SurnameField}
          inputRule={getTicketNameRule(product, nationality, nameLengths.last)}
          {...field('surname')}
        />
      </FieldRow>
      {isFlight && <GenderField value={gender} error={errors.gender} onChange={(gender) => set({ gender })} />}
      <DayField
        description={text('UserDateOfBirth')}
        subtitle={title}
        value={birthDate}
        days={getBirthDateRange(paxType, departure, isFlight ? 12 : 0)}
        isReadOnly={isLocked}
        error={
          errors.birthDate ?? (willTurnTwo ? { text: text('FlightInfantTurnsTwo') ?? '', isNote: true } : undefined)
        }
        onChange={(birthDate) => set({ birthDate })}
      />
      {needsPassport({ nationality }, rules) && (
        <>
          <ConnectedField as={PassportNoField} {...field('passportNo')} />
          <DayField
            description={text('UserPassportValidationDate')}
            subtitle={title}
            value={passportDate}
            days={getPassportDateRange()}
            isReadOnly={isLocked || isPassportDateNoLimit}
            error={errors.passportDate}
            onChange={(passportDate) => set({ passportDate })}
          />
          <Checkbox
            title={text('UserIndefinite')}
            checked={isPassportDateNoLimit}
            size={20}
            parentStyle={styles.box}
            onPress={isLocked ? undefined : () => set({ isPassportDateNoLimit: !isPassportDateNoLimit })}
          />
        </>
      )}
      {!!mileAirline && (
        <>
          <TextButton
            text={text('FlightFlightCard_TK')}
            textStyle={styles.link}
            onPress={() => setMileOpen(!isMileOpen)}
          />
          {(isMileOpen || hasMiles) && (
            <ConnectedField as={MileNumberField} {...field('mileNumber')} autoFocus={isMileOpen} />
          )}
        </>
      )}
    </FormSection>
  );
}

const styles = StyleSheet.create({
  card: { gap: Spacing.field },
  next: { marginTop: Spacing.field, paddingTop: Spacing.group, borderTopWidth: 1, borderColor: Palette.border },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', gap: 6 },
  quiet: { ...Typography.body, color: Palette.muted },
  box: { alignItems: 'flex-start', marginTop: -6 },
  link: { ...Typography.body, color: Palette.action, textDecorationLine: 'underline' },
});
