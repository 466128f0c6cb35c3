type Kind = 'list' | 'record' | 'number' | 'text' | 'flag' | 'id';
/** In replies a name means the same everywhere, so it tells what its value is. An id is a number or a text. */
const names: { readonly [Name in Kind]: string } = {
  list: `
    ActiveCampaigns Airlines Airports AllPayments Allowances Amenities AmenityGroups BaggageAllowance BaggageOptions
    BedOptions BusSpecialNotes CampaignContents Campaigns ChangePolicies ChildrenAges CombinableLegsList
    ContentGroupKeys ContentGroupValues ContentParts Countries CreditCardPayments DistinctContacts
    DistinctPassengers DynamicCategoryContentList DynamicPopUpInformationCategories FailedTickets
    FlightPackageDetails FlightSpecialNotes GeneralAmenitiesList Guests HandBaggageOptions HotelAmenities
    HotelImages HotelList Hotels InstallmentOptions InsuranceProducts InsuredPassengers Languages LegOptionsList
    Legs LocalizedAirlines LocalizedAirportCities LocalizedAirports LocalizedCountries LoyaltyPointPayments
    NotAvailableSeats Notes Offers Opportunities Options PackageDetails Passengers PaxBaggageAllowances PaxPrices
    Photos Products Rates RoomItems RoomPrices RoomTypes Rooms RouteLegs SeatAmenitiesList SeatBlocksList Segments
    SelectedRoomTypes Stopovers SubBusTrips Tickets UserCreditCards UserHotelReservationProducts
    UserPointHistoryItems UserReservationProducts UserReservationSegments`,
  record: `
    BusBookings BusCompany CancellationPenalties CancellationPolicy CustomSeat Declaration Details Dimension
    DropOffLocation DynamicContent DynamicPopUpInformationContent FlightBookings FlightProductNotices Hotel
    HotelBookings HotelDetails HotelRule MealInfo PickupLocation Policies PopUpInformation PriceSummary Pricing
    ProductInformation ProviderConstraint Reservation ReservedRoom Room RoomPrice RoomPricing SelectedFlightPackage
    SelectedReturnFlightPackage TripDetails TripDuration User UserBillingAddress UserDetail UserHomeAddress
    UserPointHistoryIntervalDetail UserPointTotal Vehicle`,
  number: `
    AccommodationTax AddressType AdultCount Amount AvailableSeats BaseFare BasePrice BlockType BonusInstallmentCount
    BuyingRate CancellationPrice ChargeAmount ChildCount Count DeviceId Discount FirstNameMaxLength FlightSequenceNo
    FreeChildCount FullNameMaxLength GenderAvailable GrossPrice IfContact InstallmentCount InsuredCount
    LastNameMaxLength LastStatus LastSucceededCommand Latitude Longitude LoyaltyPoint LoyaltyPoints MaxBabyAge
    MaxDuration MaxFreeAge MaxHeight MaxLength MaxWidth MaximumScrollIndexLength MeasurementType MembershipType
    MinDuration NetPrice OfferType OperationType PaymentType PenaltyAmount PieceCount Point PointAmount PointReason
    Points PointsGained PointsLost PolicyStatus PreviousReservationThreshold ProductStatus ProductType
    RateOfInterest RefundAmount RefundInsurancePrice RemainingSum RoomQuota SaleDiscount ScDiscountMultiplier
    ScrollIndex SeatGender SegmentSequenceNo ServiceCharge StarNumber SurveyScore Tax TimeoutInMinutes Total
    TotalAmount TotalChargeAmount TotalFare TotalGainedPoint TotalInstallmentCount TotalNight TotalPoint TotalPoints
    TotalRecordCount TotalUsablePoint`,
  text: `
    Address AdvantageText AirLineCode AirLineName AirlineCode AirlineName AirportCode AirportName AmenityName
    ArrivalDate ArrivalTime BeginDate BirthDate BookingClass BookingCode BrandName BusStatus ButtonText CardHolder
    CardName CardNumberMask CardProgram CardToken ChargeCurrency CheckIn CheckOut Checkin CheckinDate CheckinTime
    Checkout CheckoutDate CheckoutTime CitizenNo City CityCode Class Code CompanyName Content ContinentCode
    ContinueUrl Country CountryCode CreditCardFirstSix CreditCardLastFour Currency CurrencyCode CustomerCurrency
    Deadline DepartureDate DepartureDay DepartureTime Description DestinationCity DestinationCityCode District
    DynamicCategoryContentAmount DynamicCategoryContentHeader DynamicCategoryHeader Email EndDate EntryDate
    FirstName FlightNo FlightStatus From FullName HotelName Image ImageUrl ImgUrl InvitedUserEmail Key LanguageCode
    LastModifiedDate LastName LocationName LogoUrl MainText MarketingAirline MealCode MenuText MetaDescription
    MetaTitle MobileImageRoot MobilePhoneNumber Name Nationality NormalSearchReference OperatingAirline OriginCity
    OriginCityCode PackageCode PackageName PassportNo PassportValidDate PensionLabel PensionName PhoneNumber
    PhonePrefix PointEntryDate PointValidationDate PopUpHeader PostCode PriceKey Program PropertyName ProviderType
    ReservationExpireDate ReservationGuid RoomName RouteLegStatus RouteType SearchTripType SeatReference SeatingType
    SegmentDestination SegmentOrigin TaxNo TaxOffice Text ThumbnailImageUrl TicketNo TicketNumber TicketStatus Time
    TimeZone Title To Value customerCurrency`,
  flag: `
    Active DoesOrderExist HasError HasPriceChanged HasZelviFlight IsActive IsAllowed IsChangeable IsContact
    IsCustomSeat IsCvvRequired IsDebit IsDeleted IsFirstOperationReissue IsMailingAllowed IsMealServed IsNextNight
    IsPackageForBothLeg IsPassportMandatory IsPetAllowed IsPhoneNumberVerified IsPrePaymentEnabled IsPromo
    IsRefundInsuranceSelected IsRefundable IsReservable IsSelected IsSelfTransfer IsSmokingAllowed IsTaxIncluded
    IsTurkishDomestic IsValid IsZelviLeg IsZelviTrip ShowCancellationAssuranceIsNotOfferedNotice
    ShowDepartureMidnightFlightNotice ShowReturnMidnightFlightNotice ShowUpdatePassportSections ShowVisaNotice`,
  id: `
    BasketId CabinClass CancelBookingStatus Duration GroupId HotelId Id Number PackageId PassengerId PassengerSeat
    PaxType Price ProductId ProductItemId ProviderId Reference ReferenceId ReservationCode ReservationNumber RoomId
    RouteLegId SequenceNo Type UserId UyumSoftId`,
};
const kinds = new Map(
  Object.entries(names).flatMap(([kind, some]) =>
    some
      .trim()
      .split(/\s+/)
      .map((name) => [name, kind as Kind] as const),
  ),
);
const types: { readonly [type: string]: Kind } = {
  string: 'text',
  number: 'number',
  boolean: 'flag',
  object: 'record',
};
const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : types[typeof value]);
/** What a traveller chooses from: an entry that can't be read is left out of it, unless none can. */
const choices = /^(HotelList|LegOptionsList|Campaigns|Opportunities)$/;

/** Two names have two meanings: a segment's airports are texts, a deal's are records. */
const isPlace = (holder: string, name: string) =>
  holder === 'Segments' && (name === 'Origin' || name === 'Destination');

function promised(holder: string, name: string, value: unknown) {
  // "None" may come as `null`: it is as good as absent
  if (value === null || value === undefined) return;
  const [kind, found] = [isPlace(holder, name) ? 'text' : kinds.get(name), kindOf(value)];
  if (!kind || kind === found || (kind === 'id' && (found === 'text' || found === 'number'))) return value;
  if (kind === 'text' && found === 'number') return `${value}`;
  if (kind === 'flag' && found === 'number') return value !== 0;
  if (kind === 'number' && found === 'text' && Number.isFinite(Number(value)))
    return value === '' ? undefined : Number(value);
  throw new TypeError(`${name} is no ${kind}`);
}
/**
 * The body of a reply, or what its member `holder` has, as its names promise it. It fails on what is something else:
 * nothing true can be said of that.
 */
export function asPromised<Body>(body: Body, holder = ''): Body {
  if (typeof body !== 'object' || !body) return body;
  const members = body as { [name: string]: unknown };
  for (const name in members) {
    const value = promised(holder, name, members[name]);
    const isChoice = Array.isArray(value) && choices.test(name);
    members[name] = isChoice ? readable(value) : asPromised(value, Array.isArray(body) ? holder : name);
  }
  return body;
}
function readable(entries: readonly unknown[]) {
  let failure: unknown;
  const read = entries.filter((entry) => {
    try {
      return asPromised(entry) || true;
    } catch (why) {
      failure = why;
      return false;
    }
  });
  if (failure && !read.length) throw failure;
  return read;
}
