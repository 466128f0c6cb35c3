import { post, type SecurityHeaderModel } from '@/core/requests';

interface Reply {
  readonly HasError?: boolean;
  readonly UpdatedTotalFare?: number;
}
/** Calls that apply and remove a campaign code, with the product's URLs. */
export const discountCalls = (applyAt: string, removeAt: string) => ({
  apply: ({ campaignCode }: { readonly campaignCode: string }, header: SecurityHeaderModel) =>
    post(applyAt, header, { CampaignCode: campaignCode }, (body: Reply = {}) => ({
      updatedTotalFare: body.UpdatedTotalFare ?? 0,
    })),
  remove: (_: unknown, header: SecurityHeaderModel) =>
    post(removeAt, header, {}, (body: Reply = {}) => ({ hasError: body.HasError ?? false })),
});
