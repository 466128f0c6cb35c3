import { useDrawerStatus } from '@react-navigation/drawer';

/** Whether the side menu is open; for what stands in it. */
export const useIsMenuOpen = () => useDrawerStatus() === 'open';
