import { foreignOrigin, origin } from '@/platform/origin';

// All URLs and constants. Deployment settings come from EXPO_PUBLIC_… variables at build time (see the README); the
// default is the server that the app was loaded from.

// Authentication
export const URL_ANONYMOUS_LOGIN = '/v1/accounts/auth/AnonymousLogin';
export const URL_B2C_LOGIN = '/v1/accounts/auth/B2CLogin';
export const URL_B2C_SIGNUP = '/v1/accounts/auth/B2CSignUp';

// User account
export const URL_GET_USER_BOOKINGS = '/v1/accounts/user/bookings';
export const URL_GET_USER_BUS_BOOKINGS = '/v1/accounts/user/busbookings';
export const URL_CONVERT_CC_POINTS = '/v1/accounts/user/CCPointInit3d';
export const URL_CHECK_PHONE_NUMBER_ALREADY_IN_USE = '/v1/accounts/user/CheckIfPhoneNumberUsingByAnotherUser';
export const URL_CONVERT_STORED_CC_POINTS = '/v1/accounts/user/convertStoredCardPoints';
export const URL_CREATE_PRICE_ALARM = '/v1/accounts/user/CreateFlightAlarm';
export const URL_CC_POINTS = '/v1/accounts/user/creditCardPoints';
export const URL_DEACTIVATE_USER_ACCOUNT = '/v1/accounts/user/deactivateUserAccount';
export const URL_DELETE_CONTACT_FROM_HISTORY = '/v1/accounts/user/deleteContactFromHistory';
export const URL_DELETE_PASSENGER_FROM_HISTORY = '/v1/accounts/user/deletePassengerFromHistory';
export const URL_PASSENGER_HISTORY = '/v1/accounts/user/flightPassengers';
export const URL_GET_INVITATION_LINK = '/v1/accounts/user/GetInvitationLink';
export const URL_USER_RECENT_BASKETS = '/v1/accounts/user/getUserRecentBaskets';
export const URL_USER_GET_CREDIT_CARDS = '/v1/accounts/user/getUserUserCreditCards';
export const URL_GET_USER_HOTEL_BOOKINGS = '/v1/accounts/user/hotelbookings';
export const URL_CONFIRM_CONVERT_CC_POINTS = '/v1/accounts/user/InsertLPFromPointConvertPayment';
export const URL_GET_USER_POINT_HISTORY = '/v1/accounts/user/pointHistory';
export const URL_GET_USER_RESERVATIONS = '/v1/accounts/user/reservations';
export const URL_SEND_INVITATION = '/v1/accounts/user/sendInvitation';
export const URL_SEND_RESET_PASSWORD_MAIL = '/v1/accounts/user/SendResetPasswordMail';
export const URL_START_PERIODIC_POINT_CONVERSION = '/v1/accounts/user/startPeriodicPointConversion';
export const URL_STORED_CC_POINTS = '/v1/accounts/user/storedCardPoints';
export const URL_SUBMIT_PHONE_NUMBER_VERIFICATION_CODE = '/v1/accounts/user/SubmitPhoneNumberVerificationCode';
export const UPDATE_USER_MAILING_OPTION = '/v1/accounts/user/updateMailingPreference';
export const URL_UPDATE_USER_ADDRESS = '/v1/accounts/user/updateUserAddress';
export const UPDATE_USER_CURRENCY = '/v1/accounts/user/updateUserCurrency';
export const URL_UPDATE_USER_DETAILS = '/v1/accounts/user/updateUserDetails';
export const UPDATE_USER_LANGUAGE = '/v1/accounts/user/updateUserLanguage';
export const URL_UPDATE_USER_PASSWORD = '/v1/accounts/user/updateUserPassword';
export const URL_GET_USER_DETAILS = '/v1/accounts/user/userDetail';
export const URL_VERIFY_USER_PHONE_NUMBER = '/v1/accounts/user/VerifyPhoneNumber';

// Remote error log
export const URL_LOG = '/v1/accounts/user/InsertLogs';

// Meta data, content and campaigns
export const URL_GET_BANK_CAMPAIGNS = '/api/v1/meta/campaign/getBankCampaigns';
export const URL_GET_CAMPAIGN_DETAIL = '/api/v1/meta/campaign/GetCampaignDetail';
export const URL_GET_CAMPAIGNS = '/api/v1/meta/campaign/getCampaigns';
export const URL_GET_EXTERNAL_CAMPAIGN_CODE = '/api/v1/meta/campaign/getExternalCampaignCode';
export const URL_GET_EXTERNAL_CAMPAIGNS = '/api/v1/meta/campaign/getExternalCampaigns';
export const URL_VALIDATE_BANK_CAMPAIGN = '/api/v1/meta/campaign/validateBankCampaign';
export const URL_CHEAPEST_FLIGHTS = '/api/v1/meta/cheapestflight/getCheapFlights';
export const URL_WEEKLY_OPPORTUNITIES = '/api/v1/meta/cheapestflight/weeklyOpportunities';
export const URL_SEND_MESSAGE_TO_INFO = '/api/v1/meta/contact/SendMessageToInfo';
export const URL_STATIC_CONTENT = '/api/v1/meta/static/content';
export const URL_BUS_AUTO_COMPLETE = '/v1/meta/autocomplete/bus';
export const URL_FLIGHT_AUTO_COMPLETE = '/v1/meta/autocomplete/flight';
export const URL_HOTEL_AUTO_COMPLETE = '/v1/meta/autocomplete/hotel';
export const URL_CURRENCY_RATES = '/v1/meta/currency/rates';
export const URL_FLIGHT_CAMPAIGNS = '/v1/meta/flight/Campaigns';
export const GET_USER_MAILING_OPTION = '/v1/meta/flight/isMailingAllowed';
export const URL_STATIC_DATA_UPDATES = '/v1/meta/flight/staticdataupdates';
export const URL_GET_BILLING_CITIES = '/v1/meta/integration/getintegrationcities';
export const URL_GET_BILLING_TAX_OFFICES = '/v1/meta/integration/getintegrationtaxoffices';

// Flight booking
export const URL_FLIGHT_ALLOCATE = '/v1/flight/booking/allocate';
export const URL_FLIGHT_CANCEL_RESERVE = '/v1/flight/booking/cancelReserve';
export const URL_FLIGHT_CHECKOUT = '/v1/flight/booking/checkout';
export const URL_USER_BASKET = '/v1/flight/booking/getBasket';
export const URL_CARD_INFO = '/v1/flight/booking/getCardInfo';
export const URL_PROVIDER_PASSENGER_CONSTRAINTS = '/v1/flight/booking/getPassengerProviderConstraints';
export const URL_FLIGHT_INIT3D = '/v1/flight/booking/init3d';
export const URL_FLIGHT_INIT3D_STORED_CARD = '/v1/flight/booking/initThreeDStoredCardPayment';
export const URL_FLIGHT_INSTALLMENT = '/v1/flight/booking/installments';
export const URL_POINT_PAYMENT = '/v1/flight/booking/makePointPayment';
export const URL_USER_PREPARE_TO_SAVE_CREDIT_CARD = '/v1/flight/booking/preparationForSaveCreditCard';
export const URL_TRAVEL_INSURANCE = '/v1/flight/booking/QueryInsurance';
export const URL_FLIGHT_RESERVE = '/v1/flight/booking/reserve';
export const URL_SAVE_CC_FOR_POINT_CONVERSION = '/v1/flight/booking/saveCreditCardForPointConversion';
export const URL_USER_SAVE_CREDIT_CARD = '/v1/flight/booking/saveCreditCardFromSession';
export const URL_FLIGHT_SEARCH = '/v1/flight/booking/search';
export const URL_UPDATE_PASSENGER_PASSPORT = '/v1/flight/booking/updatePassengerPassportInfo';

// Refund and change offers
export const URL_GET_OFFERS = '/v1/flight/offer/GetOffersByBasketId';
export const URL_REFUND_INSERT_OFFER = '/v1/flight/offer/InsertRefundOffers';
export const URL_REISSUE_INSERT_OFFER = '/v1/flight/offer/InsertReissueOffers';
export const URL_OFFER_PAY_WITH_POINT = '/v1/flight/offer/MakePointPayment';
export const URL_OFFER_INIT3D = '/v1/flight/offer/MakeReissueInit3d';
export const URL_OFFER_CHECKOUT = '/v1/flight/offer/ReissueOfferCheckout';
export const URL_UPDATE_OFFERS_STATUS = '/v1/flight/offer/UpdateOffersStatus';
export const URL_UPDATE_OFFER_STATUS = '/v1/flight/offer/UpdateOfferStatus';

// Flight campaign codes
export const URL_APPLY_DISCOUNT_WITH_CAMPAIGN_CODE = '/v1/flight/campaign/applydiscountwithcampaigncode';
export const URL_REMOVE_DISCOUNT_WITH_CAMPAIGN_CODE = '/v1/flight/campaign/removediscountwithcampaigncode';
export const URL_VALIDATE_CAMPAIGN_CODE = '/v1/flight/campaign/validatecampaigncode';

// Price messages
export const URL_PRICE_MESSAGE_CHEAPEST_ZELVI_FLIGHT = '/v1/flight/pricemessage/GetCheapestZelviFlightMessage';
export const URL_PRICE_MESSAGE_CHEAPNESS_PERCENTAGE = '/v1/flight/pricemessage/GetCheapnessPercentageMessage';
export const URL_PRICE_MESSAGE_DONT_MISS_CHEAP_FLIGHT = '/v1/flight/pricemessage/GetDontMissCheapFlightMessage';
export const URL_PRICE_MESSAGE_NEXT_DAY_CHEAP_FLIGHT = '/v1/flight/pricemessage/GetNextDayCheapFlightMessage';

// Analytics
export const URL_CHEAPEST_FLIGHT_TO = '/api/v1/analytics/cheapest/flights_to';
export const URL_ESTIMATED_PRICE_ONEWAY = '/v1/analytics/calendar/oneway';
export const URL_ESTIMATED_PRICE_ROUNDTRIP = '/v1/analytics/calendar/roundtrip';
export const URL_ESTIMATED_PRICE_MATRIX = '/v1/analytics/matrix';

// Bus
export const URL_APPLY_BUS_DISCOUNT_WITH_CAMPAIGN_CODE = '/v1/bus/busCampaign/applydiscountwithcampaigncode';
export const URL_REMOVE_BUS_DISCOUNT_WITH_CAMPAIGN_CODE = '/v1/bus/busCampaign/removediscountwithcampaigncode';
export const URL_VALIDATE_BUS_CAMPAIGN_CODE = '/v1/bus/busCampaign/validatecampaigncode';
export const URL_BUS_ALLOCATE = '/v1/bus/sales/allocate';
export const URL_BUS_TRIP_DETAILS = '/v1/bus/sales/BusTripDetails';
export const URL_BUS_ZELVI_TRIP_DETAILS = '/v1/bus/sales/BusTripDetailsZelviTrip';
export const URL_BUS_SEAT_AVAILABILITY = '/v1/bus/sales/BusTripSeatAvailability';
export const URL_BUS_CANCEL_BOOK = '/v1/bus/sales/CancelBusBook';
export const URL_BUS_GET_BASKET = '/v1/bus/sales/getbasket';
export const URL_BUS_BOOKING = '/v1/bus/sales/makebook';
export const URL_BUS_PREBOOKING = '/v1/bus/sales/MakePrebook';
export const URL_BUS_TRAVEL_INSURANCE = '/v1/bus/sales/QueryInsurance';
export const URL_BUS_SEARCH = '/v1/bus/sales/search';

// Hotel
export const URL_HOTEL_ALLOCATE = '/v1/hotel/reservation/allocate';
export const URL_HOTEL_BOOK = '/v1/hotel/reservation/book';
export const URL_HOTEL_CANCEL_BOOK = '/v1/hotel/reservation/CancelBook';
export const URL_HOTEL_GET_BASKET = '/v1/hotel/reservation/getBasket';
export const URL_HOTEL_QUOTE = '/v1/hotel/reservation/quote';
export const URL_HOTEL_RESERVE = '/v1/hotel/reservation/reserve';
export const URL_HOTEL_SEARCH = '/v1/hotel/reservation/search';

/** Calls that reserve, pay, book, change or cancel. They wait for carriers, hotels and banks. */
export const purchasePaths: ReadonlySet<string> = new Set([
  URL_FLIGHT_ALLOCATE,
  URL_FLIGHT_RESERVE,
  URL_FLIGHT_CANCEL_RESERVE,
  URL_BUS_ALLOCATE,
  URL_BUS_PREBOOKING,
  URL_BUS_CANCEL_BOOK,
  URL_HOTEL_ALLOCATE,
  URL_HOTEL_QUOTE,
  URL_HOTEL_RESERVE,
  URL_HOTEL_CANCEL_BOOK,
  URL_REFUND_INSERT_OFFER,
  URL_REISSUE_INSERT_OFFER,
  URL_UPDATE_OFFER_STATUS,
  URL_UPDATE_OFFERS_STATUS,
  URL_FLIGHT_INIT3D,
  URL_FLIGHT_INIT3D_STORED_CARD,
  URL_OFFER_INIT3D,
  URL_CONVERT_CC_POINTS,
  URL_POINT_PAYMENT,
  URL_OFFER_PAY_WITH_POINT,
  URL_CONVERT_STORED_CC_POINTS,
  URL_FLIGHT_CHECKOUT,
  URL_BUS_BOOKING,
  URL_HOTEL_BOOK,
  URL_OFFER_CHECKOUT,
  URL_CONFIRM_CONVERT_CC_POINTS,
]);

// Hosts
export const BASE_URL = process.env.EXPO_PUBLIC_API_URL ?? origin;
export const LORMO_WEB_HOME =
  process.env.EXPO_PUBLIC_WEB_URL ?? `${process.env.EXPO_PUBLIC_API_URL ?? foreignOrigin}/pages`;
const imagesUrl = process.env.EXPO_PUBLIC_IMAGES_URL ?? `${BASE_URL}/images`;

// Pages of the agency's website
export const URL_ABOUT_US_TR = `${LORMO_WEB_HOME}/hakkimizda/mobil`;
export const URL_ABOUT_US_EN = `${LORMO_WEB_HOME}/about-us/mobil`;
export const URL_VISA_APPLY_TR = `${LORMO_WEB_HOME}/vize-islemleri/mobil`;
export const URL_VISA_APPLY_EN = `${LORMO_WEB_HOME}/visa-operations/mobil`;
export const URL_ABOUT_MEMBERSHIP_TR = `${LORMO_WEB_HOME}/sss-uyelik/mobil`;
export const URL_ABOUT_MEMBERSHIP_EN = `${LORMO_WEB_HOME}/faq-membership/mobil`;
export const URL_FAQ_TR = `${LORMO_WEB_HOME}/sikca-sorulan-sorular`;
export const URL_FAQ_EN = `${LORMO_WEB_HOME}/frequently-asked-questions/mobil`;
export const URL_FAQ_DE = `${LORMO_WEB_HOME}/hgf/mobil`;
export const URL_CAMPAIGNS_TR = `${LORMO_WEB_HOME}/kampanyalar`;
export const URL_CAMPAIGNS_EN = `${LORMO_WEB_HOME}/campaigns`;
export const URL_CAMPAIGNS_DE = `${LORMO_WEB_HOME}/angebote`;
export const URL_PRIVACY_POLICY = `${LORMO_WEB_HOME}/privacy-policy`;
export const URL_TERMS_OF_SERVICE = `${LORMO_WEB_HOME}/terms-of-service`;
export const URL_TERMS_OF_ZELVI_FLIGHT =
  process.env.EXPO_PUBLIC_ZELVI_TERMS_TR ?? `${LORMO_WEB_HOME}/zelvi-ucus-kosullari`;
export const URL_TERMS_OF_ZELVI_FLIGHT_EN =
  process.env.EXPO_PUBLIC_ZELVI_TERMS_EN ?? `${LORMO_WEB_HOME}/zelvi-flight-terms`;
export const URL_BLOG = `${LORMO_WEB_HOME}/blog/`;
/**
 * The bank redirects here after the payment. Browsers only report this for pages of the app itself; store builds have
 * no such page.
 */
export const URL_3D_RETURN_URL = origin ? `${origin}/payment.htm` : `${LORMO_WEB_HOME}/payment`;
export const URL_INVITATION_BASE = `${LORMO_WEB_HOME}/davetiye/`;

// Other
/** The document's URL is appended. */
export const URL_GOOGLE_DOC = process.env.EXPO_PUBLIC_DOCUMENT_VIEWER ?? `${LORMO_WEB_HOME}/gview?embedded=true&url=`;
/** For customers without invoice details. */
export const SELLER_TAX_NO = process.env.EXPO_PUBLIC_SELLER_TAX_NO ?? '1111111111';
export const SELLER_TAX_OFFICE = process.env.EXPO_PUBLIC_SELLER_TAX_OFFICE ?? 'MASLAK';
export const SELLER_POST_CODE = process.env.EXPO_PUBLIC_SELLER_POST_CODE ?? '34398';
/** Placeholder card if the bus company collects the fare itself: "number code MM/YY holder". */
const [number = '', code = '', expiry = '', ...holder] = (
  process.env.EXPO_PUBLIC_BUS_COMPANY_CARD ?? '1111111111111111 111 12/40 OTOBÜS FİRMASI'
).split(' ');
export const BUS_COMPANY_CARD = { number, code, expiry, owner: holder.join(' ') };
export const URL_MOBILE_EXPRESS = process.env.EXPO_PUBLIC_CARD_AGREEMENT ?? `${LORMO_WEB_HOME}/card-storage-agreement`;
export const URL_CLOUD_AIRLINE_BASE = `${imagesUrl}/airlines/`;
export const URL_CLOUD_AIRLINE_PNG = URL_CLOUD_AIRLINE_BASE;
export const URL_SPONSOR_LOGO = process.env.EXPO_PUBLIC_SPONSOR_LOGO ?? `${imagesUrl}/sponsors/quorvanel.png`;
export const URL_COUNTRY_FROM_IP = process.env.EXPO_PUBLIC_IP_LOOKUP ?? `${BASE_URL}/api/ip/json/`;
export const URL_ANALYTICS = process.env.EXPO_PUBLIC_ANALYTICS_URL ?? `${BASE_URL}/api/analytics`;
export const ANALYTICS_KEY = process.env.EXPO_PUBLIC_ANALYTICS_KEY ?? 'sandbox';
/** The crash reporter's URL for this project; empty: no reports. */
export const CRASH_DSN =
  process.env.EXPO_PUBLIC_CRASH_DSN ??
  (process.env.EXPO_PUBLIC_API_URL ? '' : origin.replace(/:\/\/(.+)/, '://sandbox@$1/1'));

// Live chat: app ids and keys, from one setting: {"ios-tr": ["id", "key"], …, "android-de": […]}
type ChatApps = { readonly [platformAndLanguage: string]: readonly [id: string, key: string] };
const chatApps: ChatApps = JSON.parse(process.env.EXPO_PUBLIC_CHAT_APPS ?? '{}');
const chatPage = process.env.EXPO_PUBLIC_CHAT_URL ?? `${LORMO_WEB_HOME}/chat`;
const getChatUrl = (platform: 'ios' | 'android', language: string) => {
  const [appId, appKey] = chatApps[`${platform}-${language}`] ?? [`sandbox-${language}`, ''];
  const [device, os] = platform === 'ios' ? ['iPhone7', 'iOS13'] : ['Samsung', '8.1'];
  const app = `appId=${appId}&appKey=${appKey}&userId=`;
  const client = `mobileSDKType=${platform}&MobileSDKVersion=webview&mobileDeviceName=${device}&mobileDeviceOS=${os}`;
  return `${chatPage}/Home/MobilSDK?${app}&${client}`;
};
export const URL_LIVE_CHAT_IOS_TR = getChatUrl('ios', 'tr');
export const URL_LIVE_CHAT_IOS_EN = getChatUrl('ios', 'en');
export const URL_LIVE_CHAT_IOS_DE = getChatUrl('ios', 'de');
export const URL_LIVE_CHAT_ANDROID_TR = getChatUrl('android', 'tr');
export const URL_LIVE_CHAT_ANDROID_EN = getChatUrl('android', 'en');
export const URL_LIVE_CHAT_ANDROID_DE = getChatUrl('android', 'de');
export const URL_PAYMENT_SUCCESS_IMAGE = `${imagesUrl}/illustrations/payment-success-image.png`;
export const LIVE_CHAT_ICON_URL = `${imagesUrl}/chat.png`;

// Online check-in, by airline: {"PC": {"url": "https://…", "pnr": "#code", "surname": "#name", "submit": "#go"}, …}
export interface CheckinPage {
  readonly url: string;
  readonly pnr: string;
  readonly firstName: string;
  readonly surname: string;
  readonly submit: string;
}
const checkinPages: { readonly [airline: string]: Partial<CheckinPage> } = JSON.parse(
  process.env.EXPO_PUBLIC_CHECKIN_PAGES ?? '{}',
);
export const getCheckinPage = (airline: string): CheckinPage => ({
  url: `${LORMO_WEB_HOME}/checkin/${airline}`,
  pnr: '[name=pnr]',
  firstName: '[name=firstName]',
  surname: '[name=surname]',
  submit: '[type=submit]',
  ...checkinPages[airline],
});

// Stores and social media
export const APP_STORE_IOS =
  process.env.EXPO_PUBLIC_APP_STORE_IOS ?? 'itms-apps://itunes.apple.com/app/example.lormo.app/id0?mt=8';
export const APP_STORE_ANDROID = `market://details?id=${process.env.EXPO_PUBLIC_ANDROID_PACKAGE ?? 'example.lormo.app'}`;
export const SocialMedia = {
  fb: process.env.EXPO_PUBLIC_FACEBOOK ?? 'https://facebook.example/lormo',
  tw: process.env.EXPO_PUBLIC_TWITTER ?? 'https://twitter.example/lormo',
  ig: process.env.EXPO_PUBLIC_INSTAGRAM ?? 'https://instagram.example/lormo',
  yt: process.env.EXPO_PUBLIC_YOUTUBE ?? 'https://youtube.example/lormo',
  gp: process.env.EXPO_PUBLIC_GOOGLE_PLUS ?? 'https://plus.example/lormo',
} as const;
/** The address is appended. */
export const URL_MAP = process.env.EXPO_PUBLIC_MAP_URL ?? 'https://www.openstreetmap.org/search?query=';
export const URL_FACEBOOK_PICTURES = process.env.EXPO_PUBLIC_FACEBOOK_PICTURES ?? `${imagesUrl}/people`;
export const GOOGLE_API_WEB_CLIEND_ID = process.env.EXPO_PUBLIC_GOOGLE_CLIENT ?? 'sandbox';
export const GOOGLE_CLIENT = {
  webClientId: GOOGLE_API_WEB_CLIEND_ID,
  iosClientId: process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT,
};
/** Google's sign-in page for browsers; phones use the native SDK. */
export const URL_GOOGLE_SIGN_IN = process.env.EXPO_PUBLIC_GOOGLE_PAGE ?? `${LORMO_WEB_HOME}/oauth/authorize`;

/** Major and minor version from package.json: "9.2". */
export const APPLICATION_VERSION = /^\d+\.\d+/.exec(process.env.EXPO_PUBLIC_VERSION ?? '')?.[0] ?? '0.0';
/** Idle minutes after which a session is replaced. */
export const SESSION_DROP_INTERVAL = 60;
export const STATIC_DATA_DEFAULT_UPDATE_DATE = '20220603T1110Z';
export const LANGUAGE_CODE_TURKEY = 'TR';
