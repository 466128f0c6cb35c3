export type FieldKind =
  'list' | 'some' | 'extra' | 'set' | 'record' | 'number' | 'sum' | 'text' | 'time' | 'flag' | 'id';
/**
 * Field names mean the same in all replies, so they determine the type. `id`: a number or a string. `list`: invalid if
 * one entry is, like a flight's legs. `some`: skips invalid entries, like hotels. `extra`: like `some`, but may end up
 * empty. `set`: emptied if one entry is invalid, since the first one is the default.
 */
const fieldsByKind: { readonly [Name in FieldKind]: string } = {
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
export const fieldKinds = new Map(
  Object.entries(fieldsByKind).flatMap(([kind, names]) =>
    names
      .trim()
      .split(/\s+/)
      .map((name) => [name, kind as FieldKind] as const),
  ),
);
/** Required fields: a flight needs its date, a price its currency. Of the fields in one list, one is enough. */
export const requiredFields: { readonly [recordName: string]: readonly (readonly string[])[] } = {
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
export const textLists = new Set(
  'ActiveCampaigns ChildrenAges FailedTickets HotelImages NotAvailableSeats Photos'.split(' '),
);
/** A ticket's price may be negative, since discounts are split evenly across tickets. */
export const getRecordName = (recordName: string, name: string) =>
  recordName === 'Tickets' && name === 'PriceSummary' ? 'ticketPrice' : name;
/**
 * Exceptions: an advertised price is "%15" or "900 TL", search results offer legs to choose from, and only segments
 * have airport codes.
 */
const kindOverrides: { readonly [recordName: string]: { readonly [name: string]: FieldKind } } = {
  Campaigns: { Price: 'text' },
  LegOptionsList: { Legs: 'some' },
  Segments: { Origin: 'text', Destination: 'text' },
};
export function getFieldKind(recordName: string, name: string): FieldKind | undefined {
  const kind = kindOverrides[recordName]?.[name] ?? fieldKinds.get(name);
  return recordName === 'ticketPrice' && kind === 'sum' ? 'number' : kind;
}
