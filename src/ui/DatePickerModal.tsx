import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { DateDialog, type DateDialogProps } from './DateDialog';

interface Props extends Omit<DateDialogProps, 'value' | 'languageCode'> {
  readonly isVisible: boolean;
  /** The initial value if there is no `date`. */
  readonly startDate: Date;
  /** The current value as an ISO string; its time is ignored. */
  readonly date?: string;
}

/** Picks a single date, such as a birthday. Dates are midnight UTC. */
export function DatePickerModal({ isVisible, date, startDate, ...rest }: Props) {
  const languageCode = useSelector(userLanguage);
  if (!isVisible) return null;
  const initialDate = new Date(`${date?.slice(0, 10)}T00:00:00Z`);
  return (
    <DateDialog value={Number.isNaN(+initialDate) ? startDate : initialDate} languageCode={languageCode} {...rest} />
  );
}
