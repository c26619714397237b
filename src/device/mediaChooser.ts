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

/**
 * Before Chromium 113 and iOS 16.4 a cancelled choice isn't told, and no web view says whether it tells: all that
 * have `fromAsync` do. To the others the system's screen has closed when the user is back, and stays.
 */
function onceBack(signal: AbortSignal) {
  return new Promise<void>((resolve) => {
    if ('fromAsync' in Array) return
    const look = () => setTimeout(() => (document.hasFocus() ? resolve() : undefined), 1000)
    addEventListener('focus', look, { signal })
    document.addEventListener('visibilitychange', look, { signal })
  })
}

let endLastChoice = () => {}

async function chooseInWebView({ accept = '', count = 1, camera = false }) {
  // Without a tap just before, the chooser would neither open nor end.
  if ('userActivation' in navigator && !navigator.userActivation.isActive)
    throw new Error('A chooser opens only after a tap')
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept, multiple: count > 1, hidden: true })
  if (camera) input.capture = 'environment'
  endLastChoice()
  const choice = new Promise<File[]>((resolve) => {
    input.onchange = () => resolve([...(input.files ?? [])])
    input.oncancel = () => resolve([])
    endLastChoice = () => resolve([])
  })
  await outsideApp(async () => {
    const choosing = new AbortController()
    document.body.append(input)
    input.click()
    await Promise.race([choice, onceBack(choosing.signal)])
    choosing.abort()
  })
  // A document from afar arrives seconds after its user is back.
  const files = await choice
  input.remove()
  return files.map(chosenFile)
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
            // One too many tells of all that are: each is read whole.
            results.slice(0, (choice.count ?? 1) + 1).map(async ({ webPath: address = '' }) => {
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
