import { settings } from '@/settings'
import { facility, platform } from './facility'

interface AppUpdateFacility {
  /** Whether the app store has a newer version of the app. */
  isAvailable: () => Promise<boolean>
  openStore: () => Promise<void>
}

export const appUpdate = facility<AppUpdateFacility>({
  async native() {
    const { AppUpdate, AppUpdateAvailability } = await import('@capawesome/capacitor-app-update')
    const appId = settings.appStoreNumber
    return {
      async isAvailable() {
        // The App Store can open an app only by its id.
        if (platform() === 'ios' && !appId) return false
        const { updateAvailability } = await AppUpdate.getAppUpdateInfo({ country: 'cn' })
        return updateAvailability === AppUpdateAvailability.UPDATE_AVAILABLE
      },
      openStore: () => AppUpdate.openAppStore({ appId }),
    }
  },
  /** A browser always loads the newest version. */
  browser: () => ({ isAvailable: async () => false, openStore: async () => undefined }),
})
