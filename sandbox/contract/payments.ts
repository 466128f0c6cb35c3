import { type Replies, sometimes } from './fields';
import { flightBasket } from './flights';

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
