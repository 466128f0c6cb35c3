import type { ImageSourcePropType } from 'react-native';
import { ImageAssets } from '@/ui/ImageAssets';

export const getProgrammeLogo = (programme: string): ImageSourcePropType | undefined => {
  const name = `cc_${programme.toLowerCase()}`;
  return name in ImageAssets ? ImageAssets[name as keyof typeof ImageAssets] : undefined;
};
