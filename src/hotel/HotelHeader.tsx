import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { useOnReturn } from '@/core/useOnReturn';
import { userLanguage } from '@/core/user';
import { HeaderChatButton } from '@/ui/HeaderChatButton';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { refreshPastSearch } from './search/thunks';
import { formatDatesAndGuests } from './stayTexts';

/** Place, guests and dates of the stay, and a chat button. */
export function HotelHeader() {
  const dispatch = useDispatch();
  const text = useText();
  useOnReturn(() => dispatch(refreshPastSearch()));
  const langCode = useSelector(userLanguage);
  const criteria = useSelector(({ Hotel }) => Hotel.search.searchCriteria);
  const { District, City } = useSelector(({ Hotel }) => Hotel.allocate.results) ?? {};
  const place = [District, City].filter(Boolean).join(', ') || criteria?.location.location.label;
  return (
    <ScreenHeader title={place} subtitle={criteria ? formatDatesAndGuests(criteria, text, langCode) : ''}>
      <HeaderChatButton />
    </ScreenHeader>
  );
}
