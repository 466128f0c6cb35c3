import type { Scenes, Visitor } from '../visitor';

const recent = async (t: Visitor, activeOperation: 'Refund' | 'Reissue') => {
  await t.open();
  await t.signIn();
  await t.go('RecentBaskets', { activeOperation });
  await t.at('heading', `FlightFlight${activeOperation}OfferTitle`).waitFor();
  await t.rest();
};
const trip = async (t: Visitor, tab: string, name: RegExp, operation: string) => {
  await t.open();
  await t.signIn();
  await t.go('Travels');
  await t.tap('tab', tab);
  await t.at('button', name).first().click();
  await t.tap('button', operation);
};

export const scenes: Scenes = {
  offersRefund: async (t) => {
    await recent(t, 'Refund');
    await t.takePicture('recent');
    await t.tap('button', 'OffersHowItWorks');
    await t.takePicture('how');
    await t.back();
    await t.button('AutomatedOfferNewOfferDemand').click();
    await t.at('checkbox', /Ayşe/).click();
    await t.takePicture('passengers');
    await t.tap('button', 'PaymentContinue');
    await t.page.getByRole('checkbox').first().click();
    await t.takePicture('flights');
    await t.tap('button', 'PaymentContinue');
    await t.takePicture('send');
    await t.button('AutomatedOfferDemandOffer').click();
    await t.at('heading', 'RefundOperationsOfferInsertedTitle').waitFor();
    await t.rest();
    await t.takePicture('sent');
  },
  offersAnswer: async (t) => {
    await recent(t, 'Refund');
    await t.tap('button', 'AutomatedOfferCurrentOffer');
    await t.button('MasterConfirm').waitFor();
    await t.takePicture('priced');
    await t.tap('button', 'AutomatedOfferFinalizedRefundOffers');
    await t.takePicture('history');
  },
  offersChange: async (t) => {
    await recent(t, 'Reissue');
    await t.tap('button', 'AutomatedOfferCurrentReissueOffer');
    await t.button('FlightPayment').waitFor();
    await t.takePicture('priced');
    await t.tap('button', 'FlightPayment');
    await t.takePicture('payment');
  },
  offersChangeForm: async (t) => {
    await recent(t, 'Reissue');
    await t.button('AutomatedOfferNewReissueOfferDemand').click();
    await t.at('checkbox', /Ayşe/).click();
    await t.tap('button', 'PaymentContinue');
    await t.page.getByRole('checkbox').first().click();
    await t.takePicture('flights');
    await t.scroll(900);
    await t.takePicture('form');
  },
  offersBus: async (t) => {
    await trip(t, 'BusBusHeaderForMobile', /AŞTİ/, 'BusRefund');
    await t.page.getByRole('checkbox').first().click();
    await t.takePicture('cancel');
  },
  offersStay: async (t) => {
    await trip(t, 'HotelHotel', /Mavi Koy/, 'HotelRefund');
    await t.takePicture('cancel');
  },
};
