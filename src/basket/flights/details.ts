import { packageTitle } from './facts';
import { directionsOf, type FlightPurchase, flightsOf } from './groups';
import { type DetailInputs, type LegModel, legModel } from './legs';
import { airportNotes } from './notes';

/** Flights of a booking for the popup that tells all about an offer: the way there and the way home. */
export function flightItemModel(purchase: FlightPurchase, inputs: DetailInputs): readonly LegModel[] {
  const { text } = inputs;
  const directions = directionsOf(purchase, 'reserve');
  const groups = directions.map(({ group }) => group);
  const airports = airportNotes(groups, text).map((value) => ({ tag: text('FlightPleaseNotice') ?? '', value }));
  const shown = directions.filter((_, index) => !index || index === directions.length - 1);
  return shown.map((direction, index) => {
    const { packageName } = direction;
    const { footer, ...leg } = legModel({ Segments: flightsOf(direction) }, !index, inputs);
    const [baggage, cabin, ...others] = footer.details;
    const fares = packageName
      ? [{ tag: `${text('FlightPackagesSelectedPackageName') ?? ''}:`, value: packageTitle(packageName) }]
      : [];
    return {
      ...leg,
      footer: { details: [baggage!, cabin!, ...fares, ...others], notes: [...footer.notes, ...airports] },
    };
  });
}
