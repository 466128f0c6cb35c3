import { type ReactNode, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { inSentence, useText } from '@/core/dictionary';
import { useLive } from '@/core/live';
import { navigate } from '@/core/navigation';
import { useUnpaid } from '@/core/paying';
import { useDispatch, useSelector } from '@/core/state';
import { userIsMember } from '@/core/user';
import { showMoney } from '@/refdata/money';
import { Checkbox } from '@/ui/Checkbox';
import { Group } from '@/ui/Group';
import { ImageAssets } from '@/ui/ImageAssets';
import { LormoIcons } from '@/ui/LormoIcons';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { Agreements } from './Agreements';
import { toggleCampaign } from './bankCampaign';
import { CampaignCodeBox } from './CampaignCodeBox';
import { CardFields } from './CardFields';
import { CardsHint } from './CardsHint';
import { allowsCards, allowsPoints, canOfferCards, chosenCard, type LiveForm, offeredCards, wayOf } from './form';
import { InstallmentChooser } from './InstallmentChooser';
import { PointsSheet } from './PointsSheet';
import { PriceTable } from './PriceTable';
import { payment } from './pay';
import { countText } from './plans';
import type { Purchase } from './purchase';
import { SavedCardList } from './SavedCardList';
import { choose, chooseWay, loadSavedCards } from './steps';
import { useSums } from './usePaymentForm';
import { PhoneVerification } from './verification/PhoneVerification';

const afterBin = 'PaymentInstallmentOptionsWillBeShownAfterBinApp';

interface Props {
  readonly form: LiveForm;
  readonly purchase: Purchase;
}
/** How to pay: by a new or a saved card, at once or by installments, with points, a code or a bank's campaign. */
export function PaymentForm({ form, purchase }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const [open, setOpen] = useState<'plans' | 'points'>();
  useUnpaid(!useLive(payment, (last) => last?.stage === 'paid' && last.purchase.basketId === purchase.basketId));
  // What waits for a verified phone
  const [waiting, setWaiting] = useState<{ readonly run: () => unknown }>();
  const verifyPhone = (run: () => unknown) => setWaiting({ run });
  const isMember = useSelector(userIsMember);
  const { savedCards, areCardsMissing } = useSelector(({ Payment }) => Payment);
  const { chosen, isByPoints, items, plan, worth } = useSums(form, purchase);
  const { campaign } = chosen;
  const cards = offeredCards(savedCards, purchase);
  const way = wayOf(chosen, cards);
  const { fixed } = purchase.card;
  const hasPoints = !!purchase.pointsUpTo && isMember && !fixed && allowsPoints(campaign);
  const close = () => setOpen(undefined);
  const join = () => dispatch(toggleCampaign(form, purchase, () => verifyPhone(join)));
  const isSingle = !plan || plan.InstallmentCount === 1;
  const isCardKnown = way === 'saved' ? !!chosenCard(chosen, cards) : !!chosen.bin.digits;
  const singleKey = items.length ? 'PaymentInstallmentOptions' : isCardKnown ? 'PaymentOnePiece' : afterBin;
  const planText = isSingle
    ? text(singleKey)?.replaceAll('%', '')
    : `${countText(plan.InstallmentCount, plan.BonusInstallmentCount)} ${inSentence(text('PaymentInstallment'))}`;
  const isPlanComing = chosen.plan !== undefined && !plan;

  const takesCards = allowsCards(chosen, isByPoints);
  const isCardHidden = isByPoints && !purchase.apart;
  const hasCards = cards.length > 0;
  return (
    <SummarySection title={text('PaymentPaymentOptions')} icon="credit_card">
      {purchase.code && isMember && <CampaignCodeBox code={purchase.code} verifyPhone={verifyPhone} />}
      {!fixed && !isCardHidden && (
        <Group role={hasCards ? 'radiogroup' : undefined} style={styles.ways}>
          {hasCards && <Text style={Letters.text}>{text('PaymentChooseAnOption')}</Text>}
          {areCardsMissing && !hasCards && isMember && canOfferCards(purchase) && (
            <CardsHint says="PaymentCardsMissing" button="PaymentTryAgain" onPress={() => dispatch(loadSavedCards())} />
          )}
          {savedCards.length > 0 && purchase.apart && purchase.leaveApart && (
            <CardsHint says="PaymentInsuranceHidesCards" button="PaymentLeaveInsurance" onPress={purchase.leaveApart} />
          )}
          {hasCards && (
            <Way
              title={text('PaymentPayWithSavedCardApp')}
              isOpen={way === 'saved'}
              open={() => dispatch(chooseWay(form, 'saved', purchase))}
            >
              <SavedCardList form={form} purchase={purchase} cards={cards} />
            </Way>
          )}
          <Way
            title={text('PaymentPayWithCreditCardApp')}
            isAlone={!hasCards}
            isOpen={way === 'new'}
            open={() => dispatch(chooseWay(form, 'new', purchase))}
          >
            {takesCards && <CardFields form={form} purchase={purchase} />}
          </Way>
        </Group>
      )}
      {purchase.plans && !fixed && !isByPoints && takesCards && (
        <Row
          title={text('PaymentShowAllInstallmentOptions')}
          value={isPlanComing ? '…' : planText}
          onPress={() => setOpen('plans')}
        />
      )}
      {hasPoints && (
        <Row
          title={text('FlightPayWithPointsUppercase')}
          value={worth.amount ? showMoney(worth) : undefined}
          onPress={() => setOpen('points')}
        />
      )}
      {campaign.ids.length > 0 && (
        <Checkbox
          checked={campaign.isOn}
          title={text(`CampaignTexts${campaign.ids[0]}`) ?? text('FlightUseCampaign')}
          onPress={join}
          parentStyle={styles.tick}
        />
      )}
      {!takesCards && (
        <Text role="status" style={Letters.text}>
          {text('PaymentCampaignWithoutCards')}
        </Text>
      )}
      <PriceTable form={form} purchase={purchase} />
      <Ticks form={form} purchase={purchase} />
      <Agreements form={form} agreements={purchase.agreements} />
      {!fixed && <TrustedPaymentBadge />}
      {purchase.plans && (
        <InstallmentChooser form={form} purchase={purchase} isVisible={open === 'plans'} close={close} />
      )}
      {purchase.pointsUpTo && (
        <PointsSheet
          isVisible={open === 'points'}
          close={close}
          limit={purchase.pointsUpTo}
          price={purchase.pointsFrom}
          points={chosen.points}
          use={(points) => choose(form, () => ({ points }))}
        />
      )}
      <PhoneVerification isVisible={!!waiting} close={() => setWaiting(undefined)} onVerified={waiting?.run} />
    </SummarySection>
  );
}

interface WayProps {
  readonly title?: string;
  /** There is nothing to choose. */
  readonly isAlone?: boolean;
  readonly isOpen: boolean;
  readonly open: () => unknown;
  readonly children: ReactNode;
}
const Way = ({ title = '', isAlone, isOpen, open, children }: WayProps) => (
  <View style={!isAlone && [styles.way, isOpen && styles.open]}>
    {!isAlone && (
      <Touch
        role="radio"
        state={{ checked: isOpen }}
        label={title.replaceAll('%', '')}
        onPress={open}
        style={styles.head}
      >
        <LormoIcons
          name={isOpen ? 'dot-circle-o' : 'circle-o'}
          size={20}
          style={{ color: isOpen ? Tones.action : Tones.quiet }}
        />
        <Text style={styles.name}>{title.replaceAll('%', '')}</Text>
      </Touch>
    )}
    {isOpen && children}
  </View>
);

interface RowProps {
  readonly title?: string;
  readonly value?: string;
  readonly onPress: () => unknown;
}
const Row = ({ title, value, onPress }: RowProps) => (
  <Touch onPress={onPress} style={styles.row}>
    <View style={styles.fill}>
      <Text style={Letters.name}>{title}</Text>
      {!!value && <Text style={styles.value}>{value}</Text>}
    </View>
    <LormoIcons name="chevron_right" size={16} style={{ color: Tones.quiet }} />
  </Touch>
);

/** A company's invoice, and consent to offers by e-mail. */
function Ticks({ form, purchase }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const isCompany = useLive(form, (all) => all.isCompany);
  const mailing = useLive(form, (all) => all.mailing);
  const invoice = () => {
    form.change((old) => ({ ...old, isCompany: !isCompany }));
    if (!isCompany) dispatch(navigate('BillingAddress', { hideExtra: true }));
  };
  const consent = () => form.change((old) => ({ ...old, mailing: { ...mailing, isAccepted: !mailing.isAccepted } }));
  return (
    <>
      {purchase.hasInvoice && (
        <Checkbox
          checked={isCompany}
          title={text('PaymentInvoiceCheckBox')}
          onPress={invoice}
          parentStyle={styles.tick}
        />
      )}
      {mailing.isAsked && (
        <Checkbox
          checked={mailing.isAccepted}
          title={text('MasterMailingAgreement')}
          onPress={consent}
          parentStyle={styles.tick}
        />
      )}
    </>
  );
}

function TrustedPaymentBadge() {
  const title = useText()('PaymentSecurePaymentTitleMobile');
  const [payment, shopping] = title?.split('%') ?? [];
  return (
    <View style={styles.badge}>
      <Image source={ImageAssets.secure_payment_lock} resizeMode="contain" style={styles.lock} />
      <View style={styles.shrink}>
        <Text style={Letters.small}>{payment}</Text>
        <Text style={styles.bold}>{shopping}</Text>
      </View>
      <Image source={ImageAssets.secure_payment_credit} resizeMode="contain" style={styles.brands} />
    </View>
  );
}

const styles = StyleSheet.create({
  ways: { gap: Space.field },
  way: {
    gap: 8,
    borderWidth: 1,
    borderColor: Tones.border,
    borderRadius: Corners.card,
    paddingHorizontal: Space.field,
  },
  open: { borderColor: Tones.action, paddingBottom: Space.field },
  head: { flexDirection: 'row', alignItems: 'center', gap: Space.field, minHeight: 48 },
  name: { ...Letters.name, flexShrink: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.field,
    minHeight: 52,
    paddingHorizontal: Space.field,
    borderWidth: 1,
    borderColor: Tones.border,
    borderRadius: Corners.field,
  },
  fill: { flex: 1, paddingVertical: 8 },
  value: { ...Letters.small, color: Tones.quiet },
  tick: { alignItems: 'flex-start' },
  badge: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 8 },
  shrink: { flexShrink: 1, maxWidth: '80%' },
  bold: { ...Letters.small, fontWeight: '700' },
  lock: { width: 62, height: 28 },
  brands: { width: '100%', maxWidth: 280, height: 28 },
});
