import { facility } from './facility'

interface AppUpdateFacility {
  /** Whether the store holds a newer version of the app. */
  available: () => Promise<boolean>
  openStore: () => Promise<void>
}

export const appUpdate = facility<AppUpdateFacility>({
  async native() {
    const { AppUpdate, AppUpdateAvailability } = await import('@capawesome/capacitor-app-update')
    return {
      async available() {
        const { updateAvailability } = await AppUpdate.getAppUpdateInfo()
        return updateAvailability === AppUpdateAvailability.UPDATE_AVAILABLE
      },
      openStore: () => AppUpdate.openAppStore(),
    }
  },
  /** A browser always has the newest version. */
  browser: () => ({ available: async () => false, openStore: async () => undefined }),
})
