import { SELLER_POST_CODE, SELLER_TAX_NO, SELLER_TAX_OFFICE } from '@/core/settings';
import type { UserAddress } from '@/core/user';

const none = 'FATURA BILGILERINI ISTEMIYORUM';
/** Billing data. Missing fields default to the seller's own. */
export const getBillingForm = (address: Partial<UserAddress> = {}) => ({
  addressDetail: address.Address || none,
  billingName: address.CompanyName || 'LORMO',
  city: address.City || 'ISTANBUL',
  countryCode: address.Country || 'TR',
  countryName: address.Country || 'TURKIYE',
  district: address.TaxNo ? '' : none,
  isCompany: !!address.TaxNo,
  taxNo: address.TaxNo || SELLER_TAX_NO,
  taxOffice: address.TaxOffice || SELLER_TAX_OFFICE,
  zipCode: address.PostCode || SELLER_POST_CODE,
});
