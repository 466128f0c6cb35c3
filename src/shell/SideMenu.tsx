import { Suspense, useEffect, useState } from 'react';
import { ContentComponent } from '@/content/area';
import { useIsMenuOpen } from '@/ui/menuStatus';
import { Spinner } from '@/ui/Spinner';
import { ScreenBoundary } from './ScreenBoundary';

/** The menu is drawn when it first opens, or once the first screen has had its time. */
export function SideMenu() {
  const isOpen = useIsMenuOpen();
  const [isDrawn, setDrawn] = useState(false);
  if (isOpen && !isDrawn) setDrawn(true);
  useEffect(() => {
    const quiet = setTimeout(() => setDrawn(true), 2000);
    return () => clearTimeout(quiet);
  }, []);
  return (
    isDrawn && (
      // Without a network it says so itself, while the screen beside it stays
      <ScreenBoundary>
        <Suspense fallback={<Spinner style={{ flex: 1 }} />}>
          <ContentComponent />
        </Suspense>
      </ScreenBoundary>
    )
  );
}
