import { formatPackageName } from './detailRows';
import { type FlightPurchase, getDirections, getFlights } from './groups';
import { createLegModel, type DetailInputs, type LegModel } from './legs';
import { getAirportNotes } from './notes';

/** Outbound and return flights of a booking, for `FlightDetailPopup`. */
export function flightItemModel(purchase: FlightPurchase, inputs: DetailInputs): readonly LegModel[] {
  const { text } = inputs;
  const directions = getDirections(purchase, 'reserve');
  const groups = directions.map(({ group }) => group);
  const airports = getAirportNotes(groups, text).map((value) => ({ tag: text('FlightPleaseNotice') ?? '', value }));
  const shown = directions.filter((_, index) => !index || index === directions.length - 1);
  return shown.map((direction, index) => {
    const { packageName } = direction;
    const { footer, ...leg } = createLegModel({ Segments: getFlights(direction) }, !index, inputs);
    const [baggage, cabin, ...others] = footer.details;
    const fares = packageName
      ? [{ tag: `${text('FlightPackagesSelectedPackageName') ?? ''}:`, value: formatPackageName(packageName) }]
      : [];
    return {
      ...leg,
      footer: { details: [baggage!, cabin!, ...fares, ...others], notes: [...footer.notes, ...airports] },
    };
  });
}
