import { number, record, required, type ValueOf } from '@/core/reply';

/** Maximum size of hand baggage. */
export const Dimension = record({
  MaxHeight: required(number),
  MaxWidth: required(number),
  MaxLength: required(number),
  /** 1: inches, otherwise centimetres. */
  MeasurementType: number,
});
export type Dimension = ValueOf<typeof Dimension>;
export const getLengthUnit = ({ MeasurementType }: Dimension) => (MeasurementType === 1 ? 'inch' : 'cm');
/** "55x40x20 cm"; empty without a size. */
export const formatBaggageSize = (size?: Dimension) =>
  size ? `${size.MaxHeight}x${size.MaxWidth}x${size.MaxLength} ${getLengthUnit(size)}` : '';
