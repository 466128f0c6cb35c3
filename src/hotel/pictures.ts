import { PixelRatio } from 'react-native';
import { BASE_URL } from '@/core/settings';

/** The URL of a picture in its display size. Uses HTTPS if the API does. */
export const getPictureUrl = (root: string | undefined, path: string, width: number) => {
  const secureRoot = BASE_URL.startsWith('http:') ? root : root?.replace('http:', 'https:');
  return `${secureRoot ?? ''}${path}?w=${PixelRatio.getPixelSizeForLayoutSize(width)}`;
};
