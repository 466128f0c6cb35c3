import { PixelRatio } from 'react-native';
import { BASE_URL } from '@/core/settings';

/** The address of a picture, in the size in which it is shown. They come as safely as the server's answers do. */
export const pictureAt = (root: string | null | undefined, path: string, width: number) => {
  const safe = BASE_URL.startsWith('http:') ? (root ?? '') : (root ?? '').replace('http:', 'https:');
  return `${safe}${path}?w=${PixelRatio.getPixelSizeForLayoutSize(width)}`;
};
