/*
 * Describes the replies about card points, their conversion, the history of points and
 * invitations. `replies` spreads this table after `accounts`, whose paths also may start with
 * `/v1/accounts/user/`, so a path listed in both would take its fields from here.
 */
import { type Replies, sometimes } from './fields';

/**
 * Paths are case-sensitive keys and mix their styles, so keep their spelling. `{}` asks for a
 * record but for no field in it. An empty `UserPointHistoryItems` passes; the four totals are
 * still required.
 */
export const points: Replies = {
  '/v1/accounts/user/creditCardPoints': {
    Program: 'string',
    Point: 'fee',
    Currency: 'string',
    CardExists: 'boolean',
    DoesProgramExcluded: 'boolean',
  },
  '/v1/accounts/user/CCPointInit3d': { ContinueUrl: 'string' },
  '/v1/accounts/user/InsertLPFromPointConvertPayment': {},
  '/v1/accounts/user/storedCardPoints': {
    Program: 'string',
    Point: 'fee',
    Currency: 'string',
    BankName: sometimes('string'),
    CardExists: sometimes('boolean'),
  },
  '/v1/accounts/user/convertStoredCardPoints': { HasError: 'boolean', DoesOrderExist: 'boolean' },
  '/v1/accounts/user/startPeriodicPointConversion': {
    HasError: 'boolean',
    Result: 'boolean',
    CardIsNull: 'boolean',
    HasOrderFromOtherUser: 'boolean',
  },
  '/v1/flight/booking/saveCreditCardForPointConversion': { CardId: 'id' },
  '/v1/accounts/user/pointHistory': {
    UserPointHistoryItems: [
      {
        Points: 'number',
        PointEntryDate: 'timestamp',
        PointValidationDate: 'timestamp',
        PointReason: 'number',
        BookingCode: 'string',
        InvitedUserEmail: 'string',
        ProductType: 'number',
        BasketId: 'id',
      },
    ],
    UserPointHistoryIntervalDetail: {
      TotalRecordCount: 'number',
      PointsLost: 'number',
      PointsGained: 'number',
      TotalPoints: 'number',
    },
  },
  '/v1/accounts/user/GetInvitationLink': { Code: 'string' },
  '/v1/accounts/user/sendInvitation': { InsertedEmails: ['string'] },
};
