import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { useReturn } from '@/core/useReturn';
import { userLanguage } from '@/core/user';
import { HeaderChat } from '@/ui/HeaderChat';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { renewStay } from './search/steps';
import { whenAndWho } from './stayTexts';

/** Over a hotel and its guests: where, for whom and when, and somebody to ask. */
export function HotelHead() {
  const dispatch = useDispatch();
  const text = useText();
  useReturn(() => dispatch(renewStay()));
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
