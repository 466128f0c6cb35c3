export interface Address {
  Id?: number;
  Address?: string;
  City?: string;
  Country?: string;
  PostCode?: string;
  PhoneNumber?: string;
  PhonePrefix?: string;
  CompanyName?: string;
  AddressType?: number;
  TaxOffice?: string;
  TaxNo?: string;
}
/** A member. Capitalized fields are in the API's format. */
export interface Traveller {
  id: number;
  email: string;
  password: string;
  /** Account keys at external sign-in services, by service name. */
  externalKeys: Record<string, string>;
  mailing: boolean;
  isClosed?: boolean;
  UserDetail: {
    LanguageCode: string;
    CountryCode: string;
    CurrencyCode: string;
    FirstName: string;
    LastName: string;
    Gender: string;
    CitizenNo?: string;
    PhonePrefix?: string;
    MobilePhoneNumber?: string;
    BirthDate?: string;
    MembershipType: number;
    Nationality?: string;
    IsPhoneNumberVerified: boolean;
  };
  UserHomeAddress?: Address;
  UserBillingAddress?: Address;
  /** Point movements from before the initial bookings. */
  earlierPoints?: readonly (readonly [daysAgo: number, points: number, why: 'convert' | 'spend'])[];
}

/** The initial members. The first is the default for signing in. */
export const members: Traveller[] = [
  {
    id: 410_023,
    email: 'ayse.yilmaz@example.com',
    password: 'Lormo2024',
    externalKeys: {},
    mailing: true,
    UserDetail: {
      LanguageCode: 'tr',
      CountryCode: 'TR',
      CurrencyCode: 'TRY',
      FirstName: 'Ayşe',
      LastName: 'Yılmaz',
      Gender: 'F',
      CitizenNo: '10000000146',
      PhonePrefix: '+90',
      MobilePhoneNumber: '5321234567',
      BirthDate: '1988-04-12T00:00:00',
      MembershipType: 0,
      Nationality: 'TR',
      IsPhoneNumberVerified: true,
    },
    UserHomeAddress: {
      Id: 71_301,
      Address: 'Caferağa Mah. Moda Cad. No: 118/7 Kadıköy',
      City: 'İstanbul',
      Country: 'TR',
      PostCode: '34710',
      PhoneNumber: '5321234567',
      PhonePrefix: '+90',
      AddressType: 0,
    },
    UserBillingAddress: {
      Id: 71_302,
      Address: 'Esentepe Mah. Büyükdere Cad. No: 201 Şişli',
      City: '034',
      Country: 'TR',
      PostCode: '34394',
      PhoneNumber: '2125550148',
      PhonePrefix: '+90',
      CompanyName: 'Yılmaz Mimarlık Ltd. Şti.',
      AddressType: 1,
      TaxOffice: '034244',
      TaxNo: '9620417389',
    },
    earlierPoints: [
      [310, 420.5, 'convert'],
      [180, -150, 'spend'],
    ],
  },
  {
    id: 410_187,
    email: 'mehmet.demir@example.com',
    password: 'Lormo2024',
    externalKeys: {},
    mailing: false,
    UserDetail: {
      LanguageCode: 'tr',
      CountryCode: 'TR',
      CurrencyCode: 'TRY',
      FirstName: 'Mehmet',
      LastName: 'Demir',
      Gender: 'M',
      CitizenNo: '12345678950',
      PhonePrefix: '+90',
      MobilePhoneNumber: '5449876543',
      BirthDate: '1975-11-03T00:00:00',
      MembershipType: 2,
      Nationality: 'TR',
      IsPhoneNumberVerified: true,
    },
    earlierPoints: [
      [900, 6200, 'convert'],
      [850, -4310, 'spend'],
      [640, 7130, 'convert'],
      [420, -9000, 'spend'],
      [300, 5100, 'convert'],
    ],
  },
  {
    // New member: no address, unverified phone, uses English
    id: 410_954,
    email: 'emma.schneider@example.com',
    password: 'Lormo2024',
    externalKeys: {},
    mailing: false,
    UserDetail: {
      LanguageCode: 'en',
      CountryCode: 'DE',
      CurrencyCode: 'EUR',
      FirstName: 'Emma',
      LastName: 'Schneider',
      Gender: 'F',
      PhonePrefix: '+49',
      MobilePhoneNumber: '15112345678',
      MembershipType: 0,
      Nationality: 'DE',
      IsPhoneNumberVerified: false,
    },
  },
  {
    // Has forgotten the password: no password is accepted
    id: 410_555,
    email: 'zeynep.kaya@example.com',
    password: '',
    externalKeys: {},
    mailing: true,
    UserDetail: {
      LanguageCode: 'tr',
      CountryCode: 'TR',
      CurrencyCode: 'TRY',
      FirstName: 'Zeynep',
      LastName: 'Kaya',
      Gender: 'F',
      MembershipType: 0,
      IsPhoneNumberVerified: false,
    },
    earlierPoints: [[200, 40, 'convert']],
  },
];
