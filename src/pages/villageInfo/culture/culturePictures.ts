import { imageUrl } from '@/components/media/imageUrl'

/** Default pictures of culture records, by their kind. */
const pictures: Partial<Record<string, string>> = {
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

/** `type`: a `dictCode` of "乡村文旅类型". An unknown one gets the first kind's picture. */
export const culturePicture = (type: string | null | undefined) =>
  imageUrl(`project-plenta/village/${pictures[type ?? ''] ?? pictures[1]}.png`)
