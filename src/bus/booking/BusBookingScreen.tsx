import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BusTripSection } from '@/basket/bus/BusTripSection';
import { basketCall } from '@/basket/calls';
import { InsuranceOffers } from '@/basket/insurance/InsuranceOffers';
import { RefundInsuranceModel } from '@/basket/insurance/refund';
import { useFormInsurance } from '@/basket/insurance/travelOffer';
import { busPrice } from '@/basket/prices/busPrice';
import { PriceSection } from '@/basket/prices/PriceSection';
import { usePriceMeans } from '@/basket/prices/usePriceMeans';
import { ContactForm } from '@/basket/travellers/ContactForm';
import { TravelRules } from '@/basket/travellers/checks';
import type { HistoryPlace } from '@/basket/travellers/history';
import { TravellerForms } from '@/basket/travellers/TravellerForm';
import { checkTravel, useTravelForm } from '@/basket/travellers/travelForm';
import { useTyped } from '@/basket/travellers/typed';
import { useBackButton } from '@/core/back';
import { counted, useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { confirm } from '@/core/popups';
import { ask } from '@/core/session';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { userIsMember, userLanguage } from '@/core/user';
import { PaymentFoot } from '@/payment/PaymentFoot';
import { PaymentForm } from '@/payment/PaymentForm';
import { type CodeCalls, useCode } from '@/payment/useCode';
import { usePaymentForm } from '@/payment/usePaymentForm';
import { BaseScreen } from '@/ui/BaseScreen';
import { Empty } from '@/ui/Empty';
import { HeaderChat } from '@/ui/HeaderChat';
import { PrimaryInfo } from '@/ui/InfoBox';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { LoginPromptCard } from '@/ui/LoginPromptCard';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Space, Tones } from '@/ui/theme';
import type { AllocateResponse } from '../seats/calls';
import { applyBusDiscountWithCampaignCode, removeBusDiscountWithCampaignCode, validateBusCampaignCode } from './calls';
import { forgetPrebooking, getInsurance, prebookedId, validateAndPrebook } from './prebook';
import { busPurchase } from './purchase';
import { SET_BUS_PASSENGER_HISTORY } from './slice';

/** Both ways out lose what was typed, so they ask: the header's leads to the trips, the phone's button home. */
const leave = (question: string, way: () => Step<unknown>) => (): Step<boolean> => (dispatch) => {
  dispatch(confirm(question, 'MasterCancel', 'MasterOkayTamamFirstLetterUppercase', () => dispatch(way())));
  return true;
};
const backToSearchForm = leave('PaymentHomeRedirectionMessage', () => navigate('BACK'));
const backToHome = leave('FlightChangePassengerInfo', () => navigate('HomeEntry'));

/** Who travels on the chosen seats, and how they are paid. */
export function BusBookingScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const allocation = useSelector(({ Bus }) => Bus.search.base.allocateResponse);
  useBackButton(() => dispatch(backToHome()), !!allocation);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="PaymentPaymentInformation" onBackPress={allocation ? backToSearchForm : undefined}>
          <HeaderChat />
        </ScreenHeader>
        {allocation ? (
          <BusBookingPage key={allocation.basketId} allocation={allocation} />
        ) : (
          <Empty
            icon="bus"
            title={text('PaymentNothingHere')}
            buttonText={text('PaymentToHome')}
            onPress={() => dispatch(navigate('HomeEntry'))}
          />
        )}
      </View>
    </BaseScreen>
  );
}

const history: HistoryPlace = {
  read: ({ Bus }) => Bus.booking.passengers.history,
  store: SET_BUS_PASSENGER_HISTORY,
};
const codes: Omit<CodeCalls, 'basket'> = {
  validate: (campaignCode) => ask(validateBusCampaignCode, { campaignCode }),
  discount: { apply: applyBusDiscountWithCampaignCode, remove: removeBusDiscountWithCampaignCode },
};

function BusBookingPage({ allocation }: { readonly allocation: AllocateResponse }) {
  const dispatch = useDispatch();
  const means = usePriceMeans();
  const { text, convert, currency } = means;
  const { basketId, products, isPrePaymentEnabled } = allocation;
  const shownMeans = usePriceMeans(products[0]?.PriceSummary.Currency);
  const isMember = useSelector(userIsMember);
  const langCode = useSelector(userLanguage);
  const departure = useSelector(({ Bus }) => Bus.search.searchCriteria?.date.departure) ?? '';
  const prebooked = useSelector(({ Bus }) => Bus.booking.passengers.prebooking.results);
  useLayoutEffect(() => void dispatch(forgetPrebooking()), [dispatch]);

  const form = useTravelForm(products, 'bus');
  useTyped('bus', form, basketId);
  const rules = TravelRules({ product: 'bus', departure });
  // Insurances are paid to us, and here nothing is
  const offered = RefundInsuranceModel(products);
  const offer = { ...offered, isActive: offered.isActive && isPrePaymentEnabled };
  const [isRefundSelected, setRefundSelected] = useState(offer.isSelected);
  const refund = { offer, isSelected: isRefundSelected, toggle: () => setRefundSelected(!isRefundSelected) };
  const travel = useFormInsurance(form, { basket: { products: [] }, ask: () => getInsurance(allocation, form) });
  const insurances = { refund, travel };
  const ownCodes = { ...codes, basket: () => basketCall.bus(prebookedId(basketId)) };
  const code = useCode(ownCodes, products[0]?.PriceSummary.Currency ?? currency);

  const purchase = busPurchase({
    allocation,
    form,
    insurances,
    isInsured: RefundInsuranceModel(prebooked?.products ?? products).isSelected,
    code,
    isMember,
    langCode,
    currency,
    convert,
    check: () => (dispatch) => !dispatch(checkTravel(form, rules)),
    prepare: () =>
      validateAndPrebook({
        allocation,
        form,
        rules,
        isRefundInsuranceSelected: offer.isActive && isRefundSelected,
        isTravelInsuranceSelected: travel ? travel.isSelected : null,
      }),
  });
  const payment = usePaymentForm(purchase);
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page}>
        <BusTripSection page="form" purchase={allocation} />
        <PriceSection
          price={busPrice({ products, insurances, codeTotal: code.total }, shownMeans)}
          toggle={{ refundInsurance: refund.toggle, travelInsurance: travel?.toggle }}
          isFolded
        />
        <LoginPromptCard />
        <TravellerForms form={form} rules={rules} history={history} isLocked={!!prebooked} />
        <ContactForm form={form} product="bus" history={history} />
        <InsuranceOffers product="bus" refund={refund} travel={travel} insurable={form} />
        {!isPrePaymentEnabled && (
          <View style={styles.notices}>
            <PrimaryInfo text={text('PaymentBusCompanyCollectsPaymentMobile')} />
            <PrimaryInfo text={text('PaymentMetroWarningMessage')} />
          </View>
        )}
        <PaymentForm form={payment} purchase={purchase} />
      </KeyboardScroll>
      <PaymentFoot
        form={payment}
        purchase={purchase}
        note={counted(text, products[0]?.Tickets.length ?? 0, 'FlightPassenger')}
      />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  page: { gap: Space.group, padding: Space.edge },
  notices: { gap: Space.field },
});
