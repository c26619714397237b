import { Capacitor, registerPlugin } from '@capacitor/core'
import { chooser } from './chooser'
import { type ChosenFile, fetchFile } from './deviceFile'
import { facility, platform } from './facility'
import { PermissionRefused } from './permissions'
import { outsideApp } from './shell'

export interface Watermark {
  title: string
  rows: { label: string; content: string }[]
}

export interface WatermarkPhoto extends ChosenFile {
  /** False where the device can't print on its photos: drawing the watermark is left to the caller. */
  marked: boolean
}

interface WatermarkCameraFacility {
  /** Undefined when the user takes none. Fails with `PermissionRefused` without the camera. */
  take: (watermark: Watermark) => Promise<WatermarkPhoto | undefined>
}

interface WatermarkCameraPlugin {
  /** `imgPath` is a path, "noperm" when the camera is refused, or empty when no photo was taken. */
  takePhoto: (options: object) => Promise<{ imgPath?: string }>
}

const pluginName = 'WatermarkCamera'

/** A clear band for the title and a white, half-clear one for the rows; iOS writes the alpha last. */
const bandColours = () =>
  platform() === 'ios'
    ? { titleBackgroundColor: '#ffffff00', contentBackgroundColor: '#ffffff99' }
    : { titleBackgroundColor: '#00ffffff', contentBackgroundColor: '#99ffffff' }

const fixedRow = { show: true, disable: false, editTitle: false }

const plainCamera: WatermarkCameraFacility = {
  async take() {
    const [photo] = await chooser.media({ kind: 'picture', source: 'camera' })
    return photo && { ...photo, marked: false }
  },
}

export const watermarkCamera = facility<WatermarkCameraFacility>({
  native() {
    if (!Capacitor.isPluginAvailable(pluginName)) return plainCamera
    const plugin = registerPlugin<WatermarkCameraPlugin>(pluginName)
    return {
      async take({ title, rows }) {
        const { imgPath } = await outsideApp(() =>
          plugin.takePhoto({
            ...bandColours(),
            markTitle: title,
            markTitleIsEdit: false,
            settingIsEdit: false,
            options: rows.map((row) => ({ ...row, ...fixedRow })),
          }),
        )
        if (!imgPath) return undefined
        if (imgPath === 'noperm') throw new PermissionRefused('camera')
        const path = `file://${imgPath}`
        const name = imgPath.slice(imgPath.lastIndexOf('/') + 1)
        const stored = { name, path, address: Capacitor.convertFileSrc(path) }
        return { ...stored, file: await fetchFile(stored), marked: true }
      },
    }
  },
  browser: () => plainCamera,
})
