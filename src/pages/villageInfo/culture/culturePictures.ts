import { imageUrl } from '@/components/media/imageUrl'

/** File names of the default pictures for culture records, by kind. */
const pictureNames: Partial<Record<string, string>> = {
  1: 'zrfg',
  2: 'monument',
  3: 'cc',
  4: 'ys',
  5: 'ms',
  6: 'festival',
  7: 'red-flag',
  8: 'te',
  zjcs: 'zjcs',
  mjpf: 'mjpf',
}

/**
 * Returns the URL of a kind's default picture. `type`: a `dictCode` of "乡村文旅类型"; an unknown code gets the first
 * kind's picture.
 */
export const getCulturePicture = (type: string | null | undefined) =>
  imageUrl(`project-plenta/village/${pictureNames[type ?? ''] ?? pictureNames[1]}.png`)
