import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { latest } from '@/core/latest';
import { navigate } from '@/core/navigation';
import { useDispatch } from '@/core/state';
import { FullFrame } from '@/ui/Frame';
import { ModalTitleBar } from '@/ui/ModalHeaders';
import { Skeleton } from '@/ui/Skeleton';
import { Text } from '@/ui/Text';
import { Letters, Space } from '@/ui/theme';
import type { BusTrip } from '../search/trip';
import type { BusTripDetails, SeatBlock } from './calls';
import { type Choice, choose, type Sex, stillFree } from './plan';
import { type Asked, SeatFoot, useLowWindow } from './SeatFoot';
import { Legend, SeatMap } from './SeatMap';
import { getDetails, onContinueClick } from './steps';
import { Transfer, TripBlock } from './TripBlock';

const nobody: Choice = new Map();
interface Props {
  readonly trip: BusTrip;
  readonly searchReference: string;
  readonly close: () => unknown;
}
/** The seats of a trip, or of both its buses: who sits where, and on to the booking. */
export function SeatPage({ trip, searchReference, close }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const isLow = useLowWindow();
  const [plans, setPlans] = useState<readonly BusTripDetails[]>();
  const [choices, setChoices] = useState<readonly Choice[]>([nobody, nobody]);
  const [asked, setAsked] = useState<Asked>();
  const [next] = useState(latest);
  const load = useEffectEvent(async () => {
    const isNewest = next();
    const loaded = await dispatch(getDetails(trip, searchReference));
    if (!isNewest()) return;
    if (!loaded) return plans ? undefined : close();
    setPlans(loaded);
    setChoices((old) => old.map((choice, leg) => (loaded[leg] ? stillFree(loaded[leg].SeatBlocks, choice) : choice)));
  });
  useEffect(() => {
    void load();
    return () => void next();
  }, [next]);

  const sit = ({ leg, seat }: Asked, sex?: Sex) => {
    setChoices(choices.map((choice, at) => (at === leg ? choose(choice, seat.Reference, sex) : choice)));
    setAsked(undefined);
  };
  const press = (leg: number) => (seat: SeatBlock) => {
    if (choices[leg]!.has(seat.Reference)) sit({ leg, seat });
    else setAsked(asked?.seat.Reference === seat.Reference ? undefined : { leg, seat });
  };
  const goOn = async () => {
    if (!plans) return;
    const own = choices.slice(0, plans.length);
    const outcome = await dispatch(onContinueClick({ trip, searchReference, plans, choices: own }));
    if (outcome === 'allocated') {
      // At once: between the two, the browser's "back" would mean this page
      close();
      dispatch(navigate('BusBooking'));
    }
    // Somebody was faster: the plan shows who sits there now
    if (outcome === 'seatsGone') void load();
  };
  return (
    <FullFrame label={text('BusSeatPlan')} closeModal={close}>
      <ModalTitleBar title={text('BusSeatPlan')} onPress={close} />
      <ScrollView contentContainerStyle={styles.page}>
        <TripBlock trip={trip} isWhole />
        <Legend />
        {plans ? (
          plans.map(({ Details, SeatBlocks }, leg) => (
            <View key={leg} style={styles.leg}>
              {plans.length > 1 && <TripBlock trip={Details} />}
              <SeatMap blocks={SeatBlocks} choice={choices[leg]!} asked={asked?.seat.Reference} press={press(leg)} />
              {!leg && plans[1] && <Transfer from={Details} to={plans[1].Details} />}
            </View>
          ))
        ) : (
          <View accessible role="progressbar" aria-label={text('BusLoadingSeats')}>
            <Skeleton height={420} count={1} style={styles.waiting} />
          </View>
        )}
        {isLow && <Text style={Letters.text}>{text('BusSeatPlanDescription')}</Text>}
      </ScrollView>
      {plans && <SeatFoot plans={plans} choices={choices} asked={asked} sit={sit} goOn={goOn} />}
    </FullFrame>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, gap: Space.field, padding: Space.edge, paddingTop: Space.field },
  leg: { gap: Space.edge },
  waiting: { padding: 0 },
});
