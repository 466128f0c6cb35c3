import { type ComponentType, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fill, useText } from '@/core/dictionary';
import { type Live, useLive } from '@/core/live';
import { useDispatch, useSelector } from '@/core/state';
import { GenderType, userIsMember } from '@/core/user';
import { getPaxTypeWithId, PaxTypes } from '@/criteria/passengers';
import { CountryField } from '@/refdata/CountryField';
import { useCountries } from '@/refdata/pickers';
import { Checkbox } from '@/ui/Checkbox';
import { FieldRow } from '@/ui/FieldRow';
import { FormPart } from '@/ui/FormPart';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Letters, Space, Tones } from '@/ui/theme';
import { birthWindow, passportWindow } from './birthDates';
import { needsPassport, type TravelRules } from './checks';
import { HistoryHint } from './HistoryHint';
import { fillPassengerHistory, fillTraveller, type HistoryPlace } from './history';
import {
  CitizenNoField,
  DayField,
  GenderField,
  MileNumberField,
  NameField,
  PassportNoField,
  SurnameField,
} from './TravellerFields';
import { setTraveller, type TravelForm, useMistakes } from './travelForm';
import { type IdentityModel, milePrefix } from './traveller';
import { ticketName } from './typing';

interface Props {
  readonly form: Live<TravelForm>;
  readonly rules: TravelRules;
  readonly history: HistoryPlace;
  /** The travellers are booked already: they can be read, not changed. */
  readonly isLocked?: boolean;
}
/** Who travels by flight or bus: a card for each. */
export function TravellerForms(props: Props) {
  const { form, history } = props;
  const dispatch = useDispatch();
  const text = useText();
  const count = useLive(form, ({ travellers }) => travellers.length);
  const isMember = useSelector(userIsMember);
  useEffect(() => {
    if (isMember) void dispatch(fillPassengerHistory(history, { isQuiet: true }));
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
interface Place {
  readonly form: Live<TravelForm>;
  readonly index: number;
}
const usePart = <Name extends keyof IdentityModel>({ form, index }: Place, name: Name) =>
  useLive(form, ({ travellers }) => travellers[index]![name]);

type FieldProps = Parameters<typeof NameField>[0];
interface TypedProps extends Omit<FieldProps, 'value' | 'onChange'> {
  readonly as: ComponentType<FieldProps>;
  readonly place: Place;
  readonly name: TextName;
}
/** Typing draws this field alone. */
const Typed = ({ as: Field, place, name, ...rest }: TypedProps) => (
  <Field
    {...rest}
    value={usePart(place, name)}
    onChange={(typed) => setTraveller(place.form, place.index, { [name]: typed })}
  />
);

function TravellerForm({ form, rules, history, isLocked, index }: Props & { readonly index: number }) {
  const dispatch = useDispatch();
  const text = useText();
  const place = { form, index };
  const nationality = usePart(place, 'nationality');
  const gender = usePart(place, 'gender');
  const birthDate = usePart(place, 'birthDate');
  const passportDate = usePart(place, 'passportDate');
  const isPassportDateNoLimit = usePart(place, 'isPassportDateNoLimit');
  const paxType = usePart(place, 'paxType');
  const [ticket] = usePart(place, 'tickets');
  const hasMiles = useLive(form, ({ travellers }) => travellers[index]!.mileNumber !== milePrefix);
  const mistakes = useMistakes(form, index);
  const zipCode = useCountries().find(({ code }) => code === nationality)?.zipCode;
  const [focused, setFocused] = useState<TextName>();
  const [isMileOpen, setMileOpen] = useState(false);
  const { product, nameLengths, departure, lastDay, mileAirline } = rules;
  const isFlight = product === 'flight';

  /** Airlines want a seat for the way back then. */
  const turnsTwo = paxType === PaxTypes.INFANT.id && !!birthDate && birthDate < birthWindow(paxType, lastDay, 12).first;

  const set = (patch: Partial<IdentityModel>) => setTraveller(form, index, patch);
  const field = (name: TextName, next?: TextName) => ({
    place,
    name,
    error: mistakes[name],
    editable: !isLocked,
    focus: focused === name,
    returnKeyType: next ? ('next' as const) : ('done' as const),
    // The browser knows the older name only
    blurOnSubmit: false,
    submitBehavior: next ? ('submit' as const) : ('blurAndSubmit' as const),
    onSubmitEditing: () => setFocused(next),
    onBlur: () => setFocused(undefined),
  });
  const type = getPaxTypeWithId(paxType)?.base ?? '';
  const title = isFlight
    ? fill(text('LabelTraveller'), index + 1, text(type))
    : fill(text('BusSeatNumber'), ticket?.seatNumber ?? '');
  const seatGender = gender === GenderType.Male.id ? 'UserMale' : 'UserFemale';
  return (
    <FormPart aria-label={title} isFar={index > 1} style={[styles.card, index > 0 && styles.next]}>
      <View>
        <View style={styles.head}>
          <Text role="heading" aria-level={3} style={Letters.name}>
            {title}
          </Text>
          {!isFlight && <Text style={styles.quiet}>{`(${text(seatGender) ?? ''})`}</Text>}
        </View>
        {!isLocked && (
          <HistoryHint
            place={history}
            paxType={paxType}
            seatOf={isFlight ? undefined : gender}
            onChosen={(record) => dispatch(fillTraveller(form, index, record))}
          />
        )}
      </View>
      <CountryField
        description={text('UserNationality')}
        code={nationality}
        isFixed={isLocked}
        error={mistakes.nationality}
        onChange={({ code }) => {
          if (code !== nationality) set({ nationality: code });
        }}
      />
      {zipCode === '+90' && <Typed as={CitizenNoField} {...field('identity', 'name')} />}
      <FieldRow>
        <Typed
          as={NameField}
          takes={ticketName(product, nationality, nameLengths.first)}
          {...field('name', 'surname')}
        />
        <Typed as={SurnameField} takes={ticketName(product, nationality, nameLengths.last)} {...field('surname')} />
      </FieldRow>
      {isFlight && <GenderField value={gender} error={mistakes.gender} onChange={(gender) => set({ gender })} />}
      <DayField
        description={text('UserDateOfBirth')}
        whose={title}
        value={birthDate}
        days={birthWindow(paxType, departure, isFlight ? 12 : 0)}
        isFixed={isLocked}
        error={
          mistakes.birthDate ?? (turnsTwo ? { text: text('FlightInfantTurnsTwo') ?? '', isNote: true } : undefined)
        }
        onChange={(birthDate) => set({ birthDate })}
      />
      {needsPassport({ nationality }, rules) && (
        <>
          <Typed as={PassportNoField} {...field('passportNo')} />
          <DayField
            description={text('UserPassportValidationDate')}
            whose={title}
            value={passportDate}
            days={passportWindow()}
            isFixed={isLocked || isPassportDateNoLimit}
            error={mistakes.passportDate}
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
          {(isMileOpen || hasMiles) && <Typed as={MileNumberField} {...field('mileNumber')} autoFocus={isMileOpen} />}
        </>
      )}
    </FormPart>
  );
}

const styles = StyleSheet.create({
  card: { gap: Space.field },
  next: { marginTop: Space.field, paddingTop: Space.group, borderTopWidth: 1, borderColor: Tones.border },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', gap: 6 },
  quiet: { ...Letters.text, color: Tones.quiet },
  box: { alignItems: 'flex-start', marginTop: -6 },
  link: { ...Letters.text, color: Tones.action, textDecorationLine: 'underline' },
});
