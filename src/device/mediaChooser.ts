import { fileNameIn } from '@/utils/fileNameIn'
import { outsideApp } from './appShell'
import { type ChosenFile, chosenFile, fetchFile } from './deviceFile'
import { facility } from './facility'
import { type Permission, PermissionRefused } from './permissions'

export interface MediaChoice {
  kind: 'picture' | 'video' | 'any'
  source: 'album' | 'camera'
  /** The most files of one choice. Old systems and browsers give more all the same; the camera gives one. */
  count?: number
}

/** A cancelled choice gives an empty list, a refused permission fails with `PermissionRefused`. */
interface ChooserFacility {
  media: (choice: MediaChoice) => Promise<ChosenFile[]>
  /** Files of any kind, or of those in `accept`, written as for `<input>`. */
  files: (choice?: { accept?: string; count?: number }) => Promise<ChosenFile[]>
}

function chooseInWebView({ accept = '', count = 1, camera = false }) {
  // Without a tap just before, the chooser would neither open nor end.
  if ('userActivation' in navigator && !navigator.userActivation.isActive)
    throw new Error('A chooser opens only after a tap')
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept, multiple: count > 1, hidden: true })
  if (camera) input.capture = 'environment'
  return outsideApp(async () => {
    const files = await new Promise<File[]>((resolve) => {
      input.onchange = () => resolve([...(input.files ?? [])])
      input.oncancel = () => resolve([])
      // Older web views don't tell of a cancelled choice: it ends when the user is back, and a chosen file
      // has had time to arrive.
      if (!('oncancel' in HTMLInputElement.prototype))
        addEventListener('focus', () => setTimeout(() => resolve([]), 1000), { once: true })
      document.body.append(input)
      input.click()
    })
    input.remove()
    return files.map(chosenFile)
  })
}

const accepted = { picture: 'image/*', video: 'video/*', any: 'image/*,video/*' }
const cancellations = ['OS-PLUG-CAMR-0006', 'OS-PLUG-CAMR-0017', 'OS-PLUG-CAMR-0020']
const refusals: Record<string, Permission | undefined> = {
  'OS-PLUG-CAMR-0003': 'camera',
  'OS-PLUG-CAMR-0005': 'album',
}

export const chooser = facility<ChooserFacility>({
  async native() {
    const { Camera, MediaTypeSelection } = await import('@capacitor/camera')
    const types = {
      picture: MediaTypeSelection.Photo,
      video: MediaTypeSelection.Video,
      any: MediaTypeSelection.All,
    }
    async function openSystemScreen({ kind, source, count = 1 }: MediaChoice) {
      if (source === 'album') {
        const { results } = await Camera.chooseFromGallery({
          mediaType: types[kind],
          allowMultipleSelection: count > 1,
          limit: count,
        })
        return results
      }
      return [
        kind === 'video'
          ? await Camera.recordVideo({ isPersistent: false })
          : await Camera.takePhoto({}),
      ]
    }
    return {
      async media(choice) {
        try {
          const results = await outsideApp(() => openSystemScreen(choice))
          return await Promise.all(
            results.map(async ({ webPath: address = '' }) => {
              const name = fileNameIn(address)
              return { name, address, file: await fetchFile({ name, address }) }
            }),
          )
        } catch (error) {
          const { code = '' } = error as { code?: string }
          if (cancellations.includes(code)) return []
          const refused = refusals[code]
          throw refused ? new PermissionRefused(refused) : error
        }
      },
      files: async (choice = {}) => chooseInWebView(choice),
    }
  },
  browser: () => ({
    media: async ({ kind, source, count }) =>
      chooseInWebView({ accept: accepted[kind], count, camera: source === 'camera' }),
    files: async (choice = {}) => chooseInWebView(choice),
  }),
})
