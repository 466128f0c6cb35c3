/** The largest hand baggage that may come along. */
export interface Dimension {
  readonly MaxHeight: number;
  readonly MaxWidth: number;
  readonly MaxLength: number;
  /** 1: inches; any other: centimetres. */
  readonly MeasurementType?: number;
}
export const lengthUnit = ({ MeasurementType }: Dimension) => (MeasurementType === 1 ? 'inch' : 'cm');
/** "55x40x20 cm"; nothing where no size is told. */
export const sizeText = (size: Dimension | null | undefined) =>
  size ? `${size.MaxHeight}x${size.MaxWidth}x${size.MaxLength} ${lengthUnit(size)}` : '';
