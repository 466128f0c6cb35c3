/** Maximum size of hand baggage. */
export interface Dimension {
  readonly MaxHeight: number;
  readonly MaxWidth: number;
  readonly MaxLength: number;
  /** 1: inches, otherwise centimetres. */
  readonly MeasurementType?: number;
}
export const lengthUnit = ({ MeasurementType }: Dimension) => (MeasurementType === 1 ? 'inch' : 'cm');
/** "55x40x20 cm"; empty without a size. */
export const formatBaggageSize = (size: Dimension | null | undefined) =>
  size ? `${size.MaxHeight}x${size.MaxWidth}x${size.MaxLength} ${lengthUnit(size)}` : '';
