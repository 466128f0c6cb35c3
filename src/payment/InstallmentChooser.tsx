import { useEffect, useEffectEvent, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { scaledWidth } from '@/platform/window';
import { formatMoney, Money } from '@/refdata/money';
import { Group } from '@/ui/Group';
import { LoadError } from '@/ui/LoadError';
import { LormoIcons } from '@/ui/LormoIcons';
import { Sheet } from '@/ui/Sheet';
import { Skeleton } from '@/ui/Skeleton';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import type { ObservableForm } from './form';
import { formatPlan, type InstallmentPlan, type PlanInputs } from './plans';
import { getProgrammeLogo } from './programmeLogo';
import type { Purchase } from './purchase';
import { loadPlans, updateSelection } from './thunks';
import { usePaymentTotals } from './usePaymentForm';

interface Props {
  readonly form: ObservableForm;
  readonly purchase: Purchase;
  readonly isVisible: boolean;
  readonly close: () => void;
}
/** The installment plans of the card, followed by those of other cards. */
export function InstallmentChooser({ form, purchase, isVisible, close }: Props) {
  const text = useText();
  const programmes = useSelector(({ Payment }) => Payment.plans);
  const { programme, items, plan, base } = usePaymentTotals(form, purchase);
  const others = programmes.filter(({ name }) => !items.length || name !== programme.toUpperCase());
  return (
    <Sheet title={text('PaymentChooseInstallment')} isVisible={isVisible} closeModal={close}>
      <View style={styles.groups}>
        {isVisible && !programmes.length && <PlansLoader basket={purchase.basket} />}
        {items.length > 0 && (
          <Group style={styles.group}>
            <ProgrammeHeader programme={programme} />
            {items.map((item, index) => (
              <Row
                key={item.Id}
                item={item}
                base={base}
                hasTotal={purchase.plans?.hasTotals}
                isFirst={!index}
                isChosen={item === plan}
                onPress={() => {
                  updateSelection(form, () => ({ plan: index ? item.Id : undefined }));
                  close();
                }}
              />
            ))}
          </Group>
        )}
        {others.length > 0 && <Text style={styles.note}>{text('PaymentOtherCardsPlans')}</Text>}
        {others.map(({ name, items: rows }) => (
          <View key={name} style={[styles.group, styles.off]}>
            <ProgrammeHeader programme={name} />
            {rows.map((item, index) => (
              <Row key={item.Id} item={item} base={base} hasTotal={purchase.plans?.hasTotals} isFirst={!index} />
            ))}
          </View>
        ))}
      </View>
    </Sheet>
  );
}

/** Loads the plans again if the page has none. Some baskets have no plans. */
function PlansLoader({ basket }: Pick<Purchase, 'basket'>) {
  const dispatch = useDispatch();
  const text = useText();
  const [hasLoaded, setLoaded] = useState<boolean>();
  const load = async () => {
    setLoaded(undefined);
    setLoaded(await dispatch(loadPlans(basket?.(), true)));
  };
  const loadOnMount = useEffectEvent(load);
  useEffect(() => void loadOnMount(), []);
  if (hasLoaded === false) return <LoadError onRetry={load} />;
  return hasLoaded ? (
    <Text style={Typography.body}>{text('PaymentOnePiece')}</Text>
  ) : (
    <Skeleton height={88} count={2} />
  );
}

function ProgrammeHeader({ programme }: { readonly programme: string }) {
  const text = useText();
  return (
    <View style={styles.head}>
      <Image
        source={getProgrammeLogo(programme)}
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
  readonly item: InstallmentPlan;
  readonly base: PlanInputs;
  readonly hasTotal?: boolean;
  readonly isFirst: boolean;
  readonly isChosen?: boolean;
  readonly onPress?: () => unknown;
}
function Row({ item, base, hasTotal, isFirst, isChosen = false, onPress }: RowProps) {
  const text = useText();
  const { installmentText, monthly, total } = formatPlan(item, base, text);
  const amount = `${isFirst ? '' : 'x\u00a0'}${formatMoney(Money(monthly, base.currency))}`;
  const fullAmount =
    hasTotal && !isFirst ? `${text('PaymentInstallmentTotal') ?? ''}: ${formatMoney(Money(total, base.currency))}` : '';
  const content = (
    <>
      {onPress && (
        <LormoIcons
          name={isChosen ? 'dot-circle-o' : 'circle-o'}
          size={20}
          style={{ color: isChosen ? Palette.action : Palette.muted }}
        />
      )}
      <Text style={[Typography.body, styles.plan]}>{installmentText}</Text>
      <View style={styles.amounts}>
        <Text style={onPress ? Typography.headline : Typography.body}>{amount}</Text>
        {!!fullAmount && <Text style={styles.note}>{fullAmount}</Text>}
      </View>
    </>
  );
  if (!onPress) return <View style={styles.row}>{content}</View>;
  return (
    <Touchable
      role="radio"
      state={{ checked: isChosen }}
      label={[installmentText, amount, fullAmount].filter(Boolean).join(', ')}
      onPress={onPress}
      style={styles.row}
    >
      {content}
    </Touchable>
  );
}

const isNarrow = scaledWidth < 300;
const styles = StyleSheet.create({
  groups: { gap: Spacing.field },
  group: { borderWidth: 1, borderColor: Palette.border, borderRadius: Radius.card, paddingVertical: 4 },
  off: { backgroundColor: Palette.background },
  head: { flexDirection: 'row', alignItems: 'center', gap: Spacing.field, padding: Spacing.field, paddingBottom: 4 },
  logo: { width: 64, height: 24 },
  note: { ...Typography.caption, color: Palette.muted },
  fill: { flex: 1 },
  // With large fonts, the amount wraps
  plan: isNarrow ? { flexShrink: 1 } : { flex: 1 },
  amounts: { alignItems: 'flex-end', marginLeft: 'auto' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    flexWrap: isNarrow ? 'wrap' : 'nowrap',
    columnGap: Spacing.field,
    minHeight: 44,
    paddingHorizontal: Spacing.field,
  },
});
