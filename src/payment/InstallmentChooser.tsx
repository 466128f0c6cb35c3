import { useEffect, useEffectEvent, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { Money, showMoney } from '@/refdata/money';
import { LormoIcons } from '@/ui/LormoIcons';
import { NotLoaded } from '@/ui/NotLoaded';
import { Sheet } from '@/ui/Sheet';
import { Skeleton } from '@/ui/Skeleton';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import type { LiveForm } from './form';
import { type InstallmentItem, type PlanBase, planRow } from './plans';
import { programmeImage } from './programmeImage';
import type { Purchase } from './purchase';
import { choose, loadPlans } from './steps';
import { useSums } from './usePaymentForm';

interface Props {
  readonly form: LiveForm;
  readonly purchase: Purchase;
  readonly isVisible: boolean;
  readonly close: () => void;
}
/** The plans of the traveller's card, and below them those that other cards have. */
export function InstallmentChooser({ form, purchase, isVisible, close }: Props) {
  const text = useText();
  const programmes = useSelector(({ Payment }) => Payment.plans);
  const { programme, items, plan, base } = useSums(form, purchase);
  const others = programmes.filter(({ name }) => !items.length || name !== programme.toUpperCase());
  return (
    <Sheet title={text('PaymentChooseInstallment')} isVisible={isVisible} closeModal={close}>
      <View style={styles.groups}>
        {isVisible && !programmes.length && <PlansComing basket={purchase.basket} />}
        {items.length > 0 && (
          <View style={styles.group} role="radiogroup">
            <Head programme={programme} />
            {items.map((item, place) => (
              <Row
                key={item.Id}
                item={item}
                base={base}
                isFirst={!place}
                isChosen={item === plan}
                onPress={() => {
                  choose(form, () => ({ plan: place ? item.Id : undefined }));
                  close();
                }}
              />
            ))}
          </View>
        )}
        {others.length > 0 && <Text style={styles.note}>{text('PaymentOtherCardsPlans')}</Text>}
        {others.map(({ name, items: rows }) => (
          <View key={name} style={[styles.group, styles.off]}>
            <Head programme={name} />
            {rows.map((item, place) => (
              <Row key={item.Id} item={item} base={base} isFirst={!place} />
            ))}
          </View>
        ))}
      </View>
    </Sheet>
  );
}

/** The plans didn't come with the page: they are asked for again. Some baskets have none. */
function PlansComing({ basket }: Pick<Purchase, 'basket'>) {
  const dispatch = useDispatch();
  const text = useText();
  const [hasCome, setCome] = useState<boolean>();
  const load = async () => {
    setCome(undefined);
    setCome(await dispatch(loadPlans(basket?.())));
  };
  const ask = useEffectEvent(load);
  useEffect(() => void ask(), []);
  if (hasCome === false) return <NotLoaded retry={load} />;
  return hasCome ? <Text style={Letters.text}>{text('PaymentOnePiece')}</Text> : <Skeleton height={88} count={2} />;
}

function Head({ programme }: { readonly programme: string }) {
  const text = useText();
  return (
    <View style={styles.head}>
      <Image
        source={programmeImage(programme)}
        resizeMode="contain"
        style={styles.logo}
        accessible
        aria-label={programme}
      />
      <Text style={[styles.note, styles.fill]}>{text(`Payment${programme.toLowerCase()}-note`)}</Text>
    </View>
  );
}

interface RowProps {
  readonly item: InstallmentItem;
  readonly base: PlanBase;
  readonly isFirst: boolean;
  readonly isChosen?: boolean;
  readonly onPress?: () => unknown;
}
function Row({ item, base, isFirst, isChosen = false, onPress }: RowProps) {
  const { installmentText, monthly } = planRow(item, base, useText());
  const amount = `${isFirst ? '' : 'x '}${showMoney(Money(monthly, base.currency))}`;
  const content = (
    <>
      {onPress && (
        <LormoIcons
          name={isChosen ? 'dot-circle-o' : 'circle-o'}
          size={20}
          style={{ color: isChosen ? Tones.action : Tones.quiet }}
        />
      )}
      <Text style={[Letters.text, styles.fill]}>{installmentText}</Text>
      <Text style={onPress ? Letters.name : Letters.text}>{amount}</Text>
    </>
  );
  if (!onPress) return <View style={styles.row}>{content}</View>;
  return (
    <Touch
      role="radio"
      state={{ checked: isChosen }}
      label={`${installmentText}, ${amount}`}
      onPress={onPress}
      style={styles.row}
    >
      {content}
    </Touch>
  );
}

const styles = StyleSheet.create({
  groups: { gap: Space.field },
  group: { borderWidth: 1, borderColor: Tones.border, borderRadius: Corners.card, paddingVertical: 4 },
  off: { backgroundColor: Tones.ground },
  head: { flexDirection: 'row', alignItems: 'center', gap: Space.field, padding: Space.field, paddingBottom: 4 },
  logo: { width: 64, height: 24 },
  note: { ...Letters.small, color: Tones.quiet },
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: Space.field, minHeight: 44, paddingHorizontal: Space.field },
});
