import { Suspense, useEffect, useState } from 'react';
import { ContentComponent } from '@/content/area';
import { useIsMenuOpen } from '@/ui/menuStatus';
import { Spinner } from '@/ui/Spinner';
import { ScreenBoundary } from './ScreenBoundary';

/** Renders the menu when it first opens, or after two seconds. */
export function SideMenu() {
  const isOpen = useIsMenuOpen();
  const [isRendered, setRendered] = useState(false);
  if (isOpen && !isRendered) setRendered(true);
  useEffect(() => {
    const timer = setTimeout(() => setRendered(true), 2000);
    return () => clearTimeout(timer);
  }, []);
  return (
    isRendered && (
      // If the import fails, only the menu shows the error
      <ScreenBoundary>
        <Suspense fallback={<Spinner style={{ flex: 1 }} />}>
          <ContentComponent />
        </Suspense>
      </ScreenBoundary>
    )
  );
}
