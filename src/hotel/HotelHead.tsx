import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { HeaderChat } from '@/ui/HeaderChat';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { whenAndWho } from './stayTexts';

/** Over a hotel and its guests: where, for whom and when, and somebody to ask. */
export function HotelHead() {
  const text = useText();
  const langCode = useSelector(userLanguage);
  const criteria = useSelector(({ Hotel }) => Hotel.search.searchCriteria);
  const { District, City } = useSelector(({ Hotel }) => Hotel.allocate.results) ?? {};
  const place = [District, City].filter(Boolean).join(', ') || criteria?.location.location.label;
  return (
    <ScreenHeader title={place} subtitle={criteria ? whenAndWho(criteria, text, langCode) : ''}>
      <HeaderChat />
    </ScreenHeader>
  );
}
