import type { Id } from '@/core/reply';
import type { Reply } from '@/core/requests';
import type { RouteName } from '@/core/routes';
import type { Thunk } from '@/core/state';
import type { UserAddress } from '@/core/user';
import type { Money } from '@/refdata/money';
import type { Product } from './openBooking';
import type { SavedCard } from './savedCards';

/** Never stored: only in the form and in the payment request. */
export interface Card {
  readonly owner: string;
  /** Digits only. */
  readonly number: string;
  /** "MM/YY" */
  readonly expiry: string;
  readonly code: string;
}
/** The payment options passed to the purchase's calls. */
export interface PaymentChoice {
  readonly card?: Card;
  readonly saved?: { readonly card: SavedCard; readonly code: string };
  /** 0: a single payment. */
  readonly installmentId: Id;
  /** The count, not the value. */
  readonly points: number;
  /** Only for company invoices. */
  readonly invoice?: UserAddress;
  readonly isMailingAllowed: boolean;
  readonly bankCampaignId: Id | null;
}
type Call<Data> = Thunk<Promise<Reply<Data>>>;

/** A text to accept. "%" splits it into parts, one of which is the link. */
export interface Agreement {
  readonly text: string;
  readonly link: string;
  /** Text key of the error if it isn't accepted. If absent, no checkbox is needed. */
  readonly refusal?: string;
}
export interface CampaignCode {
  readonly code: string;
  /** The discounted fare in the basket's currency; absent without a code. */
  readonly total?: Money;
  /** Returns the new total, or 'verifyPhone' if the code requires a verified phone: call it again after that. */
  readonly apply: (code: string) => Thunk<Promise<Money | 'verifyPhone' | undefined>>;
  readonly remove: () => Thunk<unknown>;
  /**
   * Applies or removes the code again, since another browser tab may have changed it. Returns false if the total is no
   * longer the same.
   */
  readonly restore: () => Thunk<Promise<boolean>>;
}

/** Payment data of a product. Amounts are in the user's currency. */
export interface Purchase<Bought = unknown> {
  readonly basketId: Id;
  /** The id of the basket that is paid, if `prepare` may have replaced the one on the page. */
  readonly getPreparedId?: () => Id;
  /** The booked product; absent if nothing is booked. */
  readonly product?: Product;
  /** Who pays. Absent for guests, whose booking stays out of the trips of a member who signs in later. */
  readonly memberId?: Id;
  /** Names the trip or stay in later messages about the payment. */
  readonly subject?: string;
  /** Loads the basket. The API applies plans, codes and payments to the basket loaded last. */
  readonly basket?: () => StoredRequest;
  /** Shows the basket's new price on the page. */
  readonly refreshPrice?: () => Thunk<Promise<void>>;
  /** Before points, interest and the bank's discount; absent if a rate is missing. */
  readonly due?: Money;
  /** The traveller gets this back and pays nothing, such as after changing to a cheaper flight. */
  readonly refund?: Money;
  /** Travel insurance in its own currency, charged to the card separately. */
  readonly insuranceCharge?: Money;
  readonly removeInsurance?: () => unknown;
  readonly card: { readonly codeLengths: readonly number[]; readonly canBeSaved: boolean; readonly fixed?: Card };
  /** Absent: no installments. */
  readonly plans?: {
    /** Replaces the API's remaining amount. */
    readonly sum?: Money;
    /** Insurance that was added after the plans were loaded. */
    readonly insurance?: Money;
    /** Shows the total of each plan next to its monthly amount. */
    readonly hasTotals?: boolean;
  };
  /** Maximum payable by points; absent: no points. */
  readonly pointsLimit?: Money;
  /** `pointsLimit` in its original currency, if points are calculated from that. */
  readonly serverPointsLimit?: Money;
  readonly code?: CampaignCode;
  readonly hasBankCampaigns: boolean;
  readonly hasInvoice: boolean;
  readonly agreements: readonly Agreement[];
  /** E-mail address for the mailing consent. */
  readonly contact?: string;
  /**
   * Text keys. `unknown`: the outcome is unknown; `found`: it later turned out to be paid; `left`: the user left the
   * bank's page; `wait`: shown while the purchase is completed.
   */
  readonly texts: {
    readonly pay: string;
    readonly toPay: string;
    readonly interest?: string;
    readonly unknown?: string;
    readonly found?: string;
    readonly left?: string;
    readonly wait?: string;
  };
  /** Validates the page's other form, showing its errors; true if valid. */
  readonly check?: () => Thunk<boolean>;
  /** Runs before the payment; false aborts it. */
  readonly prepare?: () => Thunk<Promise<boolean>>;
  readonly start: (choice: PaymentChoice) => Call<{ readonly continueUrl?: string }>;
  readonly payByPoints?: (choice: PaymentChoice) => Call<object>;
  /** The request that completes the paid purchase. */
  readonly complete: (paymentId: string | 0) => StoredRequest;
  /** Reads the completed purchase; undefined if the reply doesn't describe it. */
  readonly parse: (body: unknown) => Bought | undefined;
  /** Called when the basket is paid; 'before': an earlier attempt had paid it. */
  readonly onAccepted?: (when: 'now' | 'before') => Thunk<unknown>;
  /** Called once after completion, whatever screen is open. */
  onCompleted?(result: Bought): Thunk<unknown>;
  readonly routes: {
    readonly bank: RouteName;
    readonly done: RouteName;
    /** 'BACK' returns to the form. */
    readonly refused: RouteName | 'BACK';
    readonly failed: RouteName | 'BACK';
    /** Default: trips or booking lookup. */
    readonly unknown?: RouteName;
  };
}
export const getBookedId = ({ basketId, getPreparedId }: Purchase): Id => getPreparedId?.() ?? basketId;

/** A request that can be stored and sent again. Never contains card data. */
export interface StoredRequest {
  readonly path: string;
  readonly body: object;
}

export type PaymentOutcome<Bought> =
  | { readonly status: 'paid'; readonly result?: Bought }
  /** Also if the user left the bank's page: the payment may still succeed later. */
  | { readonly status: 'refused' }
  | { readonly status: 'unknown' };
