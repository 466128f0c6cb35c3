import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { DateDialog, type DateDialogProps } from './DateDialog';

interface Props extends Pick<DateDialogProps, 'title' | 'description'> {
  readonly isVisible: boolean;
  readonly minDate?: Date;
  readonly maxDate?: Date;
  /** The value shown first when there is no date yet. */
  readonly startDate?: Date;
  /** The date so far, as a date-time text: only its day counts. */
  readonly date?: string;
  readonly dismiss: () => unknown;
  readonly onDateChange: (date: Date) => unknown;
}

/** Picks a single date, such as a birthday. Dates are midnight UTC of their day. */
export function DatePickerModal({ isVisible, date, startDate, ...rest }: Props) {
  const languageCode = useSelector(userLanguage);
  if (!isVisible) return null;
  const given = new Date(`${date?.slice(0, 10)}T00:00:00Z`);
  return (
    <DateDialog
      value={Number.isNaN(+given) ? (startDate ?? new Date()) : given}
      languageCode={languageCode}
      {...rest}
    />
  );
}
