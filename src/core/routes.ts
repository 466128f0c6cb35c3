import type { Id } from './reply';

/** The routes of a navigator, initial one first. Screens are null, nested navigators have routes of their own. */
export type Routes = { readonly [name: string]: Routes | null };

const RefundNewOffer = {
  RefundChoosePassenger: null,
  RefundChooseFlight: null,
  RefundSendOffer: null,
  RefundSendOfferSuccess: null,
} as const;
const FlightSearchNav = {
  SearchResults: null,
  FlightSort: null,
  FlightFilter: { FilterTransfer: null, FilterTime: null, FilterAirport: null, FilterAirline: null, FilterPrice: null },
  FlightPriceChart: null,
} as const;

export const routes = {
  Home: {
    Drawer: {
      HomeBase: { HomeEntry: { HomeEntry: null, LiveChat: null, SearchForm: null } },
      AccountInfo: {
        AccountInfo: null,
        ProfileForm: null,
        PasswordForm: null,
        DeactivateForm: null,
        HomeAddress: null,
        BillingAddress: null,
        MailingOptions: null,
      },
      Reservations: null,
      RecentBaskets: null,
      Refund: {
        RefundNewOffer,
        RefundShowOffer: { RefundShowOffer: null, RefundOfferApproved: null, RefundOfferRejected: null },
        RefundOfferHistory: null,
      },
      BusRefund: { RefundChoosePassenger: null },
      HotelRefund: { HotelRefundChoosePassenger: null },
      Reissue: {
        ReissueNewOffer: {
          ReissueChoosePassenger: null,
          ReissueSearchForm: null,
          ReissueFlightSearch: FlightSearchNav,
          ReissueSendOffer: null,
          ReissueSendOfferSuccess: null,
        },
        ReissueShowOffer: { ReissueShowOffer: null, ReissueOfferApproved: null, ReissueOfferRejected: null },
        ReissueOfferPayment: {
          ReissueOfferPayment: null,
          BillingAddress: null,
          ReissueBank: null,
          ReissueCheckout: null,
        },
        ReissueOfferHistory: { ReissueOfferHistory: null },
      },
      ConvertCCPoints: { ConvertCCPoints: null, CCPointsBank: null },
      PointHistory: {
        PointHistory: null,
        PointDetail: null,
        BusPointDetail: null,
        HotelPointDetail: null,
        RefundInsuranceDetail: null,
      },
      Travels: {
        Travels: null,
        TicketDetail: null,
        RefundInsuranceDetail: null,
        TicketRefundNewOffer: RefundNewOffer,
        BusTicketDetail: null,
        BusRefundInsuranceDetail: null,
        HotelBookingDetail: null,
      },
      Campaigns: null,
      Invitation: null,
      ReservationControl: {
        ReservationControl: null,
        ReservationControlDetail: null,
        BusReservationControlDetail: null,
        HotelReservationControlDetail: null,
        RefundInsuranceDetail: null,
        ReservationControlNewOffer: RefundNewOffer,
      },
      ExternalCampaigns: null,
      FlightMap: null,
      FAQ: null,
      AboutMembership: null,
      AboutUs: null,
      VisaApply: null,
      LormoStory: null,
      Contact: null,
      Notices: null,
      OnlineCheckin: null,
      LiveChat: null,
    },
  },
  Auth: { Login: null, Signup: null, ForgotPassword: null },
  Flight: { FlightSearchResults: FlightSearchNav, FlightPassengers: null, RefundInsuranceDetail: null },
  Bus: {
    BusSearchResults: {
      SearchResults: null,
      BusSort: null,
      BusFilter: {
        FilterAmenity: null,
        FilterSeat: null,
        FilterOriginDestination: null,
        BusFilterTime: null,
        FilterCompany: null,
        BusFilterPrice: null,
      },
    },
    BusBooking: null,
    BusBank: null,
    BusBillingAddress: null,
    BusCheckout: null,
    RefundInsuranceDetail: null,
  },
  Payment: { Reserve: null, BillingAddress: null, Bank: null, Checkout: null, RefundInsuranceDetail: null },
  Hotel: {
    HotelSearchResults: { SearchResults: null, HotelSortOrFilter: null },
    HotelAllocate: null,
    HotelGuests: null,
    HotelReservation: null,
    BillingAddress: null,
    HotelBank: null,
    HotelCheckout: null,
  },
} as const satisfies Routes;

type NamesIn<Table extends Routes> = {
  [Name in keyof Table & string]: Name | (Table[Name] extends Routes ? NamesIn<Table[Name]> : never);
}[keyof Table & string];
export type RouteName = NamesIn<typeof routes>;

/**
 * The params of each route, declared by its screen: `declare module '@/core/routes' { interface RouteParams { … } }`.
 * Params hold ids and flags, never travellers, cards or whole records.
 */
export interface RouteParams {
  readonly BACK: { readonly targetName?: RouteName };
  readonly SearchForm: { readonly showCampaignArea?: boolean; readonly campaignCode?: string };
  readonly RecentBaskets: { readonly activeOperation: 'Refund' | 'Reissue' };
  readonly OnlineCheckin: { readonly basketId?: Id; readonly pnr?: string; readonly lastName?: string };
  /** Hides post code and phone during a payment. */
  readonly BillingAddress: { readonly hideExtra?: boolean };
  readonly Travels: { readonly reservations?: boolean; readonly tab?: 'flight' | 'bus' | 'hotel' };
  readonly ExternalCampaigns: { readonly campaignId: Id };
}
