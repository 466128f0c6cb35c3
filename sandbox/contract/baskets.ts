/*
 * Defines the building blocks of basket replies, such as passengers, prices, payments and
 * insurance, which the bus contract puts together into whole replies. The constants refer to each
 * other by value, so each must stand above its first use: dimension, then selectedPackage, then
 * passenger. Moving one below its user throws a ReferenceError on loading.
 */
import { type Fields, sometimes } from './fields';

export const dimension: Fields = {
  MaxHeight: 'number',
  MaxWidth: 'number',
  MaxLength: 'number',
  MeasurementType: 'number',
};
/**
 * The question marks on the hand baggage side sit at each level down to the dimensions, while the
 * baggage side has none, so the two can't share one definition.
 */
const selectedPackage: Fields = {
  PackageName: 'string',
  SelectedBaggageOptions: [{ SelectedOption: { Allowances: [{ Amount: 'number', Unit: 'string' }] } }],
  SelectedHandBaggageOptions: [{ 'SelectedOption?': { 'Allowances?': [{ 'Dimension?': dimension }] } }],
};
/**
 * Amounts come in two types, 'number' for the base and total fares and 'fee' for most parts
 * between them. Keep the distinction when adding a field.
 */
export const priceSummary: Fields = {
  BaseFare: 'number',
  Tax: 'fee',
  ServiceCharge: 'fee',
  Discount: 'fee',
  'Currency?': 'string',
  TotalFare: 'number',
  LoyaltyPoints: 'fee',
  RefundInsurancePrice: 'fee',
  IsRefundInsuranceSelected: sometimes('boolean'),
  SaleDiscount: sometimes('fee'),
  RefundFare: sometimes('number'),
};
/**
 * Outbound and return packages share one shape under separate keys.
 */
export const passenger: Fields = {
  Id: 'id',
  SequenceNo: 'number',
  FirstName: 'string',
  LastName: 'string',
  Type: 'number',
  'CitizenNo?': 'string',
  'IdentityNo?': 'string',
  'Nationality?': 'string',
  'Gender?': 'number',
  'Email?': 'string',
  'MobilePhoneNumber?': 'string',
  'IsContact?': 'boolean',
  'PassportNo?': 'string',
  'PassportValidDate?': 'localTime',
  'BirthDate?': 'localTime',
  BasketId: sometimes('id'),
  MiddleName: sometimes('string'),
  Citizenship: sometimes('unknown'),
  'SelectedFlightPackage?': selectedPackage,
  'SelectedReturnFlightPackage?': selectedPackage,
};
export const specialNotes: Fields = { GroupId: 'id', Notes: [{ Title: 'string', Content: 'string' }] };
export const cardPayment: Fields = {
  PaymentType: 'number',
  LastSucceededCommand: 'number',
  EntryDate: 'timestamp',
  CardHolder: 'string',
  CardNumberMask: 'string',
  InstallmentCount: 'number',
  TotalChargeAmount: 'number',
  ChargeCurrency: 'string',
};
/**
 * Has two amounts, the points and the money charged, where cardPayment has a single total.
 */
export const pointPayment: Fields = {
  PaymentType: 'number',
  LastSucceededCommand: 'number',
  EntryDate: 'timestamp',
  PointAmount: 'number',
  ChargeAmount: 'number',
  ChargeCurrency: 'string',
};
/**
 * Passengers are listed by id with their own IsValid, so validity is described per person, not per
 * policy.
 */
export const insurancePolicy: Fields = {
  Id: 'id',
  PolicyStatus: 'number',
  ChargeAmount: 'number',
  ChargeCurrency: 'string',
  Passengers: [{ PassengerId: 'id', IsValid: 'boolean' }],
  IsSelected: 'boolean',
  PolicyNumber: sometimes('string'),
  PolicyType: sometimes('string'),
  EntryDate: sometimes('timestamp'),
  SellingDate: sometimes('timestamp'),
  CustomerAmount: sometimes('number'),
  CustomerCurrency: sometimes('string'),
};
/**
 * The categories nest like those of the insurance texts: a header, then pairs of cover and amount,
 * with the amount again a string.
 */
export const insuranceQuote: Fields = {
  'ChargeAmount?': 'number',
  'ChargeCurrency?': 'string',
  'InsuredCount?': 'number',
  'DynamicContent?': {
    ProductInformation: { Declaration: 'unknown', 'Logo?': 'string' },
    InsuredPassengers: [{ FirstName: 'string', LastName: 'string' }],
    PopUpInformation: {
      PopUpHeader: 'string',
      DynamicPopUpInformationContent: {
        DynamicPopUpInformationCategories: [
          {
            DynamicCategoryHeader: 'string',
            DynamicCategoryContentList: [
              { DynamicCategoryContentHeader: 'string', DynamicCategoryContentAmount: 'string' },
            ],
          },
        ],
      },
    },
  },
};
