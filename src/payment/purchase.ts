import type { Reply } from '@/core/requests';
import type { RouteName } from '@/core/routes';
import type { Step } from '@/core/state';
import type { UserAddress } from '@/core/user';
import type { Money } from '@/refdata/money';
import type { Product } from './bought';
import type { SavedCard } from './savedCards';

/** Typed into the form. It lives there, and in the one call that sends it. */
export interface Card {
  readonly owner: string;
  /** Digits only. */
  readonly number: string;
  /** "MM/YY" */
  readonly expiry: string;
  readonly code: string;
}
/** What the traveller chose: the calls of a purchase get it. */
export interface Choice {
  readonly card?: Card;
  readonly saved?: { readonly card: SavedCard; readonly code: string };
  /** 0: a single payment. */
  readonly installmentId: number;
  /** As entered, not their worth. */
  readonly points: number;
  /** Only when one was asked for. */
  readonly invoice?: UserAddress;
  readonly isMailingAllowed: boolean;
  readonly bankCampaignId: number | null;
}
type Call<Data> = Step<Promise<Reply<Data>>>;

/** A sentence to agree to. "%" cuts it into pieces; one of them is the link. */
export interface Agreement {
  readonly text: string;
  readonly link: string;
  /** The key of what to say when it wasn't ticked; without one the sentence counts as accepted. */
  readonly refusal?: string;
}
export interface CampaignCode {
  readonly code: string;
  /** While a code is applied: what it leaves of the fare, in the basket's currency. */
  readonly total?: Money;
  /** 'verifyPhone': the code asks for a verified phone; it is applied again once there is one. */
  readonly apply: (code: string) => Step<Promise<'verifyPhone' | undefined>>;
  readonly remove: () => Step<unknown>;
}

/** What a product hands in. Money is in the traveller's currency. */
export interface Purchase<Bought = unknown> {
  readonly basketId: number | string;
  /** What can be found again once it is paid; absent: nothing is booked. */
  readonly product?: Product;
  /** Paid without an account: it stands in no member's list, whoever signs in later. */
  readonly isGuests?: boolean;
  /** Asks for the basket: plans, codes and the start of a payment are for the one that was asked for last. */
  readonly basket?: () => PlainCall;
  /** Before points, interest and the bank's discount; absent: a rate is missing. */
  readonly due?: Money;
  /** Travel insurance, in its own currency: charged to the card on its own. */
  readonly apart?: Money;
  /** Leaves that insurance. */
  readonly leaveApart?: () => unknown;
  readonly card: { readonly codeLengths: readonly number[]; readonly canBeSaved: boolean; readonly fixed?: Card };
  /** Absent: no installments. */
  readonly plans?: {
    /** In place of what the server says remains to pay. */
    readonly sum?: Money;
    /** Insurance that the basket didn't know yet when the plans were loaded. */
    readonly insurance?: Money;
  };
  /** What points may pay at most; absent: no points. */
  readonly pointsUpTo?: Money;
  /** The same as the server told it, where it counts the points from that. */
  readonly pointsFrom?: Money;
  readonly code?: CampaignCode;
  readonly hasBankCampaigns: boolean;
  readonly hasInvoice: boolean;
  readonly agreements: readonly Agreement[];
  /** The e-mail whose owner is asked for consent. */
  readonly contact?: string;
  /**
   * Keys of texts. `unknown`: said when nobody knows how a payment ended; `found`: when it turns out later to have worked;
   * `left`: to who comes back from the bank's page by himself; `wait`: while the purchase is being completed.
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
  /** Marks what is wrong with another form of the same page; true: nothing. */
  readonly check?: () => Step<boolean>;
  /** Runs first; true: go on. */
  readonly prepare?: () => Step<Promise<boolean>>;
  readonly start: (choice: Choice) => Call<{ readonly continueUrl?: string }>;
  readonly payByPoints?: (choice: Choice) => Call<object>;
  /** The call that completes the purchase once it is paid. */
  readonly complete: (paymentId: string | 0) => PlainCall;
  /**
   * Completing twice, or without the bank's word, does no harm: after a crash the client does it by itself. Else the
   * traveller is told to look for himself.
   */
  readonly canCompleteUnasked: boolean;
  /** What was bought; undefined: the reply doesn't tell, and so is none. */
  readonly read: (body?: object) => Bought | undefined;
  /** The bank or the points have paid: now, or before this try. */
  readonly onAccepted?: (when: 'now' | 'before') => Step<unknown>;
  /** Hears once of the completed purchase, wherever the traveller is by then. */
  onCompleted?(bought: Bought): Step<unknown>;
  readonly routes: {
    readonly bank: RouteName;
    readonly done: RouteName;
    /** Back to the form, or a screen. */
    readonly refused: RouteName | 'BACK';
    readonly failed: RouteName | 'BACK';
    /** Absent: where bookings are found. */
    readonly unknown?: RouteName;
  };
}
/** A call that can be stored and sent again: a path and a basket, never a card. */
export interface PlainCall {
  readonly path: string;
  readonly body: object;
}

export type Outcome<Bought> =
  | { readonly is: 'paid'; readonly bought: Bought }
  /** No reason: the traveller came back by himself. */
  | { readonly is: 'refused'; readonly why?: string }
  | { readonly is: 'unknown' };
