export const TripType = {
  OneWay: { id: 0, tag: 'OW' },
  RoundTrip: { id: 1, tag: 'RT' },
  MultiPath: { id: 2, tag: 'MP' },
} as const;

/** `desc`: the value in the flight form, and the text key of the cabin's name. */
export const CabinClass = {
  Economy: { id: 0, desc: 'FlightEconomy' },
  Business: { id: 2, desc: 'FlightBusiness' },
} as const;

export const getCabinClassWithDesc = (desc: string) => Object.values(CabinClass).find((cabin) => cabin.desc === desc);
