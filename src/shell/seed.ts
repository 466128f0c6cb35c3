import { texts as account } from '@/account/texts';
import { texts as basket } from '@/basket/texts';
import { texts as bus } from '@/bus/texts';
import { texts as content } from '@/content/texts';
import type { Texts } from '@/core/dictionary';
import { errorTexts } from '@/core/errorTexts';
import { texts as core } from '@/core/texts';
import { texts as flightBooking } from '@/flight/booking/texts';
import { refineTexts } from '@/flight/search/refineTexts';
import { texts as flightSearch } from '@/flight/search/texts';
import { texts as home } from '@/home/texts';
import { texts as hotel } from '@/hotel/texts';
import { texts as loyalty } from '@/loyalty/texts';
import { changeTexts } from '@/offers/changeTexts';
import { texts as offers } from '@/offers/texts';
import { texts as payment } from '@/payment/texts';
import { texts as refdata } from '@/refdata/texts';
import { texts as trips } from '@/trips/texts';
import { texts as ui } from '@/ui/texts';
import { rowsOf } from './rows';

const areas: readonly Texts[] = [
  core,
  errorTexts,
  ui,
  refdata,
  home,
  flightSearch,
  refineTexts,
  flightBooking,
  basket,
  payment,
  account,
  trips,
  offers,
  changeTexts,
  bus,
  hotel,
  loyalty,
  content,
];
/** The built-in texts of all areas. */
export const rows = rowsOf(areas);
