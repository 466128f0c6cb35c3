import { useEffect } from 'react';
import { sections } from '@/basket/gallery/sections';
import { checkinSections } from '@/content/checkin/gallery';
import { countOpenOverlays, onOverlaysChange, pressBack } from '@/core/backButton';
import { useDispatch } from '@/core/state';
import { userActions } from '@/core/userActions';
import { summarySections } from '@/flight/booking/gallery';
import { dealSections } from '@/home/deals/gallery';
import { paymentSections } from '@/payment/gallery';
import { onBackKey } from '@/platform/backKey';
import { syncBrowserHistory } from '@/platform/history';
import { AlertHost } from '@/ui/AlertHost';
import { Gallery } from '@/ui/gallery/Gallery';

const follow = syncBrowserHistory({ depth: countOpenOverlays, path: () => '/gallery', back: pressBack });
const section = new URLSearchParams(globalThis.location?.search).get('section') ?? undefined;

/** The widget gallery in place of the app's screens. */
export function GalleryPage() {
  const dispatch = useDispatch();
  useEffect(() => {
    follow();
    const ends = [onBackKey(pressBack), onOverlaysChange(follow)];
    return () => {
      for (const end of ends) end();
    };
  }, []);
  return (
    <>
      <Gallery
        section={section}
        setLanguage={(code) => dispatch(userActions.setLanguage(code))}
        more={{ ...sections, ...paymentSections, ...dealSections, ...summarySections, ...checkinSections }}
      />
      <AlertHost />
    </>
  );
}
