/*
 * Compares the airports of the given segments with the known names and dispatches one error that
 * lists the segments with a gap.
 */
import { useEffect } from 'react';
import { handleUIErrors } from '@/core/errors';
import { useDispatch, useSelector } from '@/core/state';
import { useNames } from '@/refdata/names';
import type { FlightSegment } from '../segment';

/** Reports airports that are missing from the loaded list, once. */
export function useReportUnknownAirports(segments: readonly FlightSegment[]) {
  const dispatch = useDispatch();
  const names = useNames();
  const areAirportsLoaded = useSelector(({ StaticData }) => StaticData.airports.isFilled);
  // A string rather than an array, because effects compare dependencies by identity: an equal text
  // on the next render does not report again, while a changed one does.
  const missing = segments
    .filter(({ Origin, Destination }) => !names.city(Origin) || !names.city(Destination))
    .map(({ Origin, Destination }) => `SegmentOrigin: ${Origin} SegmentDestination: ${Destination}`)
    .join('; ');
  useEffect(() => {
    if (areAirportsLoaded && missing)
      dispatch(handleUIErrors({ message: `Airports without a record: ${missing}` }, undefined, true));
  }, [areAirportsLoaded, missing, dispatch]);
}
