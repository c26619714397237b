import { getFileNameFromUrl } from '@/utils/fileNameFromUrl'
import { runOutsideApp } from './appShell'
import { type ChosenFile, fetchFile, toChosenFile } from './deviceFile'
import { facility } from './facility'
import { type Permission, PermissionRefused } from './permissions'

export interface MediaChoice {
  kind: 'picture' | 'video' | 'any'
  source: 'album' | 'camera'
  /** Maximum number of files. Old systems and browsers may return more; the camera returns one. */
  count?: number
}

/**
 * If the user cancels, both functions return an empty list. An old web view's file chooser does so only once another
 * one opens.
 */
interface ChooserFacility {
  /** Throws `PermissionRefused` without the permission for the camera or the album. */
  pickMedia: (choice: MediaChoice) => Promise<ChosenFile[]>
  /** Lets the user choose files. `accept`: allowed types, in the same format as for `<input>`; by default all. */
  pickFiles: (choice?: { accept?: string; count?: number }) => Promise<ChosenFile[]>
}

/**
 * Resolves when the user returns from the system's file chooser. Only needed in web views before Chromium 113 and iOS
 * 16.4, which have no `cancel` event. A script can't detect this event, but all web views with `Array.fromAsync` have
 * it: there, the promise never resolves.
 */
function waitForUserReturn(signal: AbortSignal) {
  return new Promise<void>((resolve) => {
    if ('fromAsync' in Array) return
    const checkFocus = () => setTimeout(() => (document.hasFocus() ? resolve() : undefined), 1000)
    addEventListener('focus', checkFocus, { signal })
    document.addEventListener('visibilitychange', checkFocus, { signal })
  })
}

let cancelLastChoice = () => {}

async function chooseInWebView({ accept = '', count = 1, usesCamera = false }) {
  // Without a recent tap, the chooser would not open and the promise would never resolve.
  if ('userActivation' in navigator && !navigator.userActivation.isActive)
    throw new Error('A chooser opens only after a tap')
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept, multiple: count > 1, hidden: true })
  if (usesCamera) input.capture = 'environment'
  cancelLastChoice()
  const choice = new Promise<File[]>((resolve) => {
    input.onchange = () => resolve([...(input.files ?? [])])
    input.oncancel = () => resolve([])
    cancelLastChoice = () => resolve([])
  })
  await runOutsideApp(async () => {
    const abortController = new AbortController()
    document.body.append(input)
    input.click()
    await Promise.race([choice, waitForUserReturn(abortController.signal)])
    abortController.abort()
  })
  // Files from cloud storage arrive seconds after the user has returned.
  const files = await choice
  input.remove()
  return files.map(toChosenFile)
}

const acceptedTypes = { picture: 'image/*', video: 'video/*', any: 'image/*,video/*' }
const cancelErrorCodes = ['OS-PLUG-CAMR-0006', 'OS-PLUG-CAMR-0017', 'OS-PLUG-CAMR-0020']
const permissionByErrorCode: Record<string, Permission | undefined> = {
  'OS-PLUG-CAMR-0003': 'camera',
  'OS-PLUG-CAMR-0005': 'album',
}

export const chooser = facility<ChooserFacility>({
  async native() {
    const { Camera, MediaTypeSelection } = await import('@capacitor/camera')
    const mediaTypes = {
      picture: MediaTypeSelection.Photo,
      video: MediaTypeSelection.Video,
      any: MediaTypeSelection.All,
    }
    async function openSystemScreen({ kind, source, count = 1 }: MediaChoice) {
      if (source === 'album') {
        const { results } = await Camera.chooseFromGallery({
          mediaType: mediaTypes[kind],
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
      async pickMedia(choice) {
        try {
          const results = await runOutsideApp(() => openSystemScreen(choice))
          return await Promise.all(
            // Keeps one file more than allowed, so that callers notice the excess. Reading all files would be slow.
            results.slice(0, (choice.count ?? 1) + 1).map(async ({ webPath: url = '' }) => {
              const name = getFileNameFromUrl(url)
              return { name, address: url, file: await fetchFile({ name, address: url }) }
            }),
          )
        } catch (error) {
          const { code = '' } = error as { code?: string }
          if (cancelErrorCodes.includes(code)) return []
          const refusedPermission = permissionByErrorCode[code]
          throw refusedPermission ? new PermissionRefused(refusedPermission) : error
        }
      },
      pickFiles: async (choice = {}) => chooseInWebView(choice),
    }
  },
  browser: () => ({
    pickMedia: async ({ kind, source, count }) =>
      chooseInWebView({ accept: acceptedTypes[kind], count, usesCamera: source === 'camera' }),
    pickFiles: async (choice = {}) => chooseInWebView(choice),
  }),
})
