import { useDrawerStatus } from '@react-navigation/drawer';
import { Suspense, useEffect, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { ContentComponent } from '@/content/area';

/** The menu is drawn when it first opens, or once the first screen has had its time. */
export function SideMenu() {
  const isOpen = useDrawerStatus() === 'open';
  const [isDrawn, setDrawn] = useState(false);
  if (isOpen && !isDrawn) setDrawn(true);
  useEffect(() => {
    const quiet = setTimeout(() => setDrawn(true), 2000);
    return () => clearTimeout(quiet);
  }, []);
  return (
    isDrawn && (
      <Suspense fallback={<ActivityIndicator style={{ flex: 1 }} />}>
        <ContentComponent />
      </Suspense>
    )
  );
}
