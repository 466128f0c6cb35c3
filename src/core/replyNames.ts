export type Kind = 'list' | 'some' | 'extra' | 'set' | 'record' | 'number' | 'sum' | 'text' | 'time' | 'flag' | 'id';
/**
 * In replies a name means the same everywhere, so it tells what its value is. An id is a number or a text. A list is
 * whole or worthless, as a flight's legs are; of some, each stands for itself, as hotels do; extras may all be missing;
 * a set is whole or empty, since its first is what one gets without a choice.
 */
const names: { readonly [Name in Kind]: string } = {
  list: `
    Allowances BaggageAllowance ChangePolicies ChildrenAges CombinableLegsList FailedTickets Guests
    InsuranceProducts InsuredPassengers Legs NotAvailableSeats Offers PackageDetails Passengers PaxBaggageAllowances
    PaxPrices Products RoomItems Rooms RouteLegs SeatBlocksList Segments SelectedRoomTypes SubBusTrips Tickets`,
  some: `
    Airlines Airports BedOptions BusSpecialNotes CampaignContents ContentGroupKeys ContentGroupValues ContentParts
    Countries DistinctContacts DistinctPassengers DynamicCategoryContentList DynamicPopUpInformationCategories
    FlightSpecialNotes HotelList Hotels InstallmentOptions Languages LegOptionsList LocalizedAirlines
    LocalizedAirportCities LocalizedAirports LocalizedCountries Notes Rates RoomPrices RoomTypes UserCreditCards
    UserHotelReservationProducts UserPointHistoryItems UserReservationProducts UserReservationSegments`,
  extra: `
    ActiveCampaigns AllPayments Amenities AmenityGroups Campaigns CreditCardPayments GeneralAmenitiesList
    HotelAmenities HotelImages LoyaltyPointPayments Opportunities Photos SeatAmenitiesList Stopovers`,
  set: `
    BaggageOptions FlightPackageDetails HandBaggageOptions Options`,
  record: `
    BusBookings BusCompany CancellationPenalties CancellationPolicy CustomSeat Declaration Details Dimension
    DropOffLocation DynamicContent DynamicPopUpInformationContent FlightBookings FlightProductNotices Hotel
    HotelBookings HotelDetails HotelRule MealInfo PickupLocation Policies PopUpInformation PriceSummary Pricing
    ProductInformation ProviderConstraint Reservation ReservedRoom Room RoomPrice RoomPricing SelectedFlightPackage
    SelectedReturnFlightPackage TripDetails TripDuration User UserBillingAddress UserDetail UserHomeAddress
    UserPointHistoryIntervalDetail UserPointTotal Vehicle`,
  number: `
    AccommodationTax AddressType AdultCount Amount AvailableSeats BlockType BonusInstallmentCount BuyingRate
    CancellationPrice ChildCount Count DeviceId Discount FirstNameMaxLength FlightSequenceNo FreeChildCount
    FullNameMaxLength GenderAvailable IfContact InstallmentCount InsuredCount LastNameMaxLength LastStatus
    LastSucceededCommand Latitude Longitude MaxBabyAge MaxDuration MaxFreeAge MaxHeight MaxLength MaxWidth
    MaximumScrollIndexLength MeasurementType MembershipType MinDuration MinutesBeforeTrip OfferType OperationType PaymentType
    PieceCount PointReason Points PointsGained PointsLost PolicyStatus PreviousReservationThreshold Price
    ProductStatus ProductType RateOfInterest RoomQuota SaleDiscount ScDiscountMultiplier ScrollIndex SeatGender
    SegmentSequenceNo ServiceCharge StarNumber SurveyScore Tax TimeoutInMinutes TotalGainedPoint
    TotalInstallmentCount TotalNight TotalPoint TotalPoints TotalRecordCount TotalUsablePoint`,
  sum: `
    BaseFare BasePrice ChargeAmount GrossPrice LoyaltyPoint LoyaltyPoints NetPrice PenaltyAmount Point PointAmount
    RefundAmount RefundInsurancePrice RemainingSum Total TotalAmount TotalChargeAmount TotalFare`,
  text: `
    Address AdvantageText AirLineCode AirLineName AirlineCode AirlineName AirportCode AirportName AmenityName
    BookingClass BookingCode BrandName BusStatus ButtonText CardHolder CardName CardNumberMask CardProgram CardToken
    ChargeCurrency CheckinTime CheckoutTime CitizenNo City CityCode Class Code CompanyName Content ContinentCode
    ContinueUrl Country CountryCode CreditCardFirstSix CreditCardLastFour Currency CurrencyCode CustomerCurrency
    Description DestinationCity DestinationCityCode District DynamicCategoryContentAmount
    DynamicCategoryContentHeader DynamicCategoryHeader Email FirstName FlightNo FlightStatus From FullName HotelName
    Image ImageUrl ImgUrl InvitedUserEmail Key LanguageCode LastName LocationName LogoUrl MainText MarketingAirline
    MealCode MenuText MetaDescription MetaTitle MobileImageRoot MobilePhoneNumber Name Nationality
    NormalSearchReference Number OperatingAirline OriginCity OriginCityCode PackageCode PackageName PassengerSeat
    PassportNo PensionLabel PensionName PhoneNumber PhonePrefix PopUpHeader PostCode PriceKey Program PropertyName
    ProviderType Reference ReferenceId ReservationCode ReservationGuid ReservationNumber RoomName RouteLegStatus
    RouteType SearchTripType SeatReference SeatingType SegmentDestination SegmentOrigin TaxNo TaxOffice Text
    ThumbnailImageUrl TicketNo TicketNumber TicketStatus TimeZone Title To Value customerCurrency`,
  time: `
    ArrivalDate ArrivalTime BeginDate BirthDate CheckIn CheckOut Checkin CheckinDate Checkout CheckoutDate Date
    Deadline DepartureDate DepartureDay DepartureTime EndDate EntryDate LastModifiedDate PassportValidDate
    PointEntryDate PointValidationDate ReservationExpireDate Time`,
  flag: `
    Active DoesOrderExist HasError HasPriceChanged HasZelviFlight IsActive IsAllowed IsChangeable IsContact
    IsCustomSeat IsCvvRequired IsDebit IsDeleted IsFirstOperationReissue IsMailingAllowed IsMealServed IsNextNight
    IsPackageForBothLeg IsPassportMandatory IsPetAllowed IsPhoneNumberVerified IsPrePaymentEnabled IsPromo
    IsRefundInsuranceSelected IsRefundable IsReservable IsSelected IsSelfTransfer IsSmokingAllowed IsTaxIncluded
    IsTurkishDomestic IsValid IsZelviLeg IsZelviTrip ShowCancellationAssuranceIsNotOfferedNotice
    ShowDepartureMidnightFlightNotice ShowReturnMidnightFlightNotice ShowUpdatePassportSections ShowVisaNotice`,
  id: `
    BasketId CabinClass CancelBookingStatus Duration GroupId HotelId Id InsuranceProductId PackageId PassengerId
    PaxType ProductId ProductItemId ProviderId RoomId RouteLegId SequenceNo TripType Type UserId UyumSoftId`,
};
export const kinds = new Map(
  Object.entries(names).flatMap(([kind, some]) =>
    some
      .trim()
      .split(/\s+/)
      .map((name) => [name, kind as Kind] as const),
  ),
);
/** Without these a record says nothing: a flight without its day, a price without its currency. Of those in one list one is enough. */
export const needed: { readonly [holder: string]: readonly (readonly string[])[] } = {
  Amenities: [['AmenityName']],
  CreditCardPayments: [['TotalChargeAmount'], ['ChargeCurrency']],
  HotelAmenities: [['AmenityName']],
  InsuranceProducts: [['ChargeAmount'], ['ChargeCurrency']],
  Legs: [['Segments', 'DepartureTime']],
  LoyaltyPointPayments: [['PointAmount']],
  Offers: [['LastModifiedDate']],
  PaxPrices: [['Total'], ['Currency']],
  PriceSummary: [['TotalFare']],
  Pricing: [['NetPrice'], ['Currency']],
  RoomPrice: [['Pricing']],
  RoomPrices: [['RoomPricing']],
  RoomPricing: [['NetPrice'], ['Currency']],
  Segments: [
    ['Origin', 'OriginAirportCode'],
    ['Destination', 'DestinationAirportCode'],
    ['DepartureDate', 'DepartureTime'],
  ],
  SelectedRoomTypes: [['RoomPrices']],
  Stopovers: [['Name'], ['Time']],
  ticketPrice: [['TotalFare']],
  Tickets: [['PriceSummary']],
  UserHotelReservationProducts: [['HotelName'], ['Checkin']],
  UserReservationSegments: [['DepartureDay'], ['DepartureTime']],
};
/** All other lists hold records. */
export const ofTexts = new Set(
  'ActiveCampaigns ChildrenAges FailedTickets HotelImages NotAvailableSeats Photos'.split(' '),
);
/** A ticket's price is a part of a sum: it may be below 0, when a discount is cut into equal parts. */
export const insideOf = (holder: string, name: string) =>
  holder === 'Tickets' && name === 'PriceSummary' ? 'ticketPrice' : name;
/**
 * Some names have two meanings: a deal's airports are records, an advertised price is "%15" or "900 TL", and what a
 * search finds are legs to choose from.
 */
const meanings: { readonly [holder: string]: { readonly [name: string]: Kind } } = {
  Campaigns: { Price: 'text' },
  LegOptionsList: { Legs: 'some' },
  Segments: { Origin: 'text', Destination: 'text' },
};
export function kindIn(holder: string, name: string): Kind | undefined {
  const kind = meanings[holder]?.[name] ?? kinds.get(name);
  return holder === 'ticketPrice' && kind === 'sum' ? 'number' : kind;
}
