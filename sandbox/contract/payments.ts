import { type Replies, sometimes } from './fields';
import { flightBasket } from './flights';

/**
 * A session has one active basket: the one that it has allocated, reserved or loaded last (`getBasket`, and
 * `GetOffersByBasketId` for a change of its tickets). Installment plans, campaign codes, card payments and the calls that
 * complete a purchase apply to it, whatever basket the request names. Completing it again repeats the first reply or, on
 * some servers, fails with `ErrorCodePaymentBasketNotBookable` or `ErrorCodePaymentNoPaymentsInBasketError`.
 *
 * Prices are in any currency, such as the one that the request names. If several products have a price, only the first
 * may name it.
 *
 * `getBasket` refuses expired reservations with `ErrorCodeAllReservationCanceledError`. Some servers also refuse unpaid
 * baskets with `ErrorCodeAllBasketDoesNotExist`, at the latest when the session pays for another one. After a refusal, the
 * earlier basket stays active. Flights that can be reserved without paying are always loaded, since members see them in
 * their trips.
 */
export const payments: Replies = {
  '/v1/flight/booking/installments': {
    InstallmentOptions: [
      {
        Id: 'id',
        BankName: 'string',
        Program: 'string',
        Currency: 'string',
        RemainingSum: 'number',
        RateOfInterest: 'fee',
        InstallmentCount: 'number',
        BonusInstallmentCount: 'number',
        TotalInstallmentCount: 'number',
        AmountOfInterest: sometimes('number'),
        Subtotal: sometimes('number'),
        MonthlyPayment: sometimes('number'),
      },
    ],
  },
  '/v1/flight/booking/getCardInfo': { CardProgram: 'string', isDebit: 'boolean', CardType: sometimes('string') },
  '/v1/accounts/user/getUserUserCreditCards': {
    UserCreditCards: [
      {
        Id: 'id',
        UserId: 'id',
        CardName: 'string',
        CardProgram: 'string',
        CardToken: 'id',
        ProviderId: 'id',
        CreditCardFirstSix: 'string',
        CreditCardLastFour: 'string',
        IsDeleted: 'boolean',
        PhoneNumber: 'string',
        IsCvvRequired: 'boolean',
        IsDebit: 'boolean',
      },
    ],
  },
  '/api/v1/meta/campaign/getBankCampaigns': { ActiveCampaigns: ['id'] },
  '/api/v1/meta/campaign/validateBankCampaign': { Discount: 'fee', PaymentMethods: ['number'] },
  '/v1/flight/booking/makePointPayment': {},
  '/v1/flight/booking/init3d': { ContinueUrl: 'string' },
  '/v1/flight/booking/initThreeDStoredCardPayment': { ContinueUrl: 'string' },
  '/v1/flight/booking/checkout': flightBasket,
  '/v1/flight/booking/preparationForSaveCreditCard': {},
  '/v1/flight/booking/saveCreditCardFromSession': {},
  '/v1/flight/booking/updatePassengerPassportInfo': { Success: 'boolean' },
};
