import { post, type SecurityHeaderModel } from '@/core/requests';

interface Reply {
  readonly HasError?: boolean;
  readonly UpdatedTotalFare?: number;
}
/** How a product applies a campaign code and takes it away again, at these addresses. */
export const discountCalls = (applyAt: string, removeAt: string) => ({
  apply: ({ campaignCode }: { readonly campaignCode: string }, header: SecurityHeaderModel) =>
    post(applyAt, header, { CampaignCode: campaignCode }, (body: Reply = {}) => ({
      updatedTotalFare: body.UpdatedTotalFare ?? 0,
    })),
  remove: (_: unknown, header: SecurityHeaderModel) =>
    post(removeAt, header, {}, (body: Reply = {}) => ({ hasError: body.HasError ?? false })),
});
