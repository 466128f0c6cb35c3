/** Statuses of a refund or change offer. `value` is the suffix of the status's text key. */
export const AutomatedOfferStatus = {
  Waiting: { id: 1, value: 'Waiting' },
  WaitingCanceledByUser: { id: 2, value: 'WaitingCanceledByUser' },
  WaitingCanceledByCallCenterUserDemand: { id: 3, value: 'WaitingCanceledByCallCenterUserDemand' },
  WaitingCanceledByCallCenterAirline: { id: 4, value: 'WaitingCanceledByCallCenterAirline' },
  AdoptedByCallCenter: { id: 5, value: 'AdoptedByCallCenter' },
  Prepared: { id: 6, value: 'Prepared' },
  PreparedUserTimeout: { id: 7, value: 'PreparedUserTimeout' },
  PreparedDenied: { id: 8, value: 'PreparedDenied' },
  Accepted: { id: 9, value: 'Accepted' },
  AcceptedCanceledByCallCenterUserDemand: { id: 10, value: 'AcceptedCanceledByCallCenterUserDemand' },
  AcceptedCanceledByCallCenterAirlineChange: { id: 11, value: 'AcceptedCanceledByCallCenterAirlineChange' },
  AcceptedAdoptedByCallCenter: { id: 12, value: 'AcceptedAdoptedByCallCenter' },
  FinalizedSuccessfully: { id: 13, value: 'FinalizedSuccessfully' },
  AcceptedCanceledByCallCenterAirlineCancel: { id: 14, value: 'AcceptedCanceledByCallCenterAirlineCancel' },
  WaitingCanceledByCallCenterInconsistency: { id: 15, value: 'WaitingCanceledByCallCenterPriceChange' },
  WaitingCanceledByCallCenterHasCheckin: { id: 16, value: 'WaitingCanceledByCallCenterHasCheckin' },
  WaitingCanceledByCallCenterFlightTimeChange: { id: 17, value: 'WaitingCanceledByCallCenterFlightTimeChange' },
} as const;
export const getOfferStatusWithId = (id: number) => Object.values(AutomatedOfferStatus).find((each) => each.id === id);

/** Status ids of open offers; all others are closed. */
export const ActiveOfferStatusList: readonly number[] = [
  AutomatedOfferStatus.Waiting.id,
  AutomatedOfferStatus.AdoptedByCallCenter.id,
  AutomatedOfferStatus.Prepared.id,
  AutomatedOfferStatus.Accepted.id,
  AutomatedOfferStatus.AcceptedAdoptedByCallCenter.id,
];
/** Open offers that are waiting for the agency. */
export const InProgressOfferStatusList: readonly number[] = [
  AutomatedOfferStatus.Waiting.id,
  AutomatedOfferStatus.AdoptedByCallCenter.id,
  AutomatedOfferStatus.AcceptedAdoptedByCallCenter.id,
];

export const AutomatedOfferType = {
  REFUND: { id: 1, value: 'REFUND' },
  REISSUE: { id: 2, value: 'REISSUE' },
} as const;

/** Whether a basket can request a refund or change. Lists are sorted by `priority`. */
export const UserAutomatedOfferState = {
  CanEnterNewOffer: { id: 1, value: 'CanEnterNewOffer', priority: 3 },
  CannotEnterNewOffer: { id: 2, value: 'CannotEnterNewOffer', priority: 4 },
  WaitingUserInteraction: { id: 3, value: 'WaitingUserInteraction', priority: 1 },
  WaitingCallCenterOperation: { id: 4, value: 'WaitingCallCenterOperation', priority: 2 },
} as const;
export const getOfferStateWithId = (id: number) =>
  Object.values(UserAutomatedOfferState).find((each) => each.id === id);
