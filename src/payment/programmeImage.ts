import type { ImageSourcePropType } from 'react-native';
import { ImageAssets } from '@/ui/ImageAssets';

/** The logo of a card programme; none for one without a drawing. */
export const programmeImage = (programme: string): ImageSourcePropType | undefined => {
  const name = `cc_${programme.toLowerCase()}`;
  return name in ImageAssets ? ImageAssets[name as keyof typeof ImageAssets] : undefined;
};
