import { runOutsideApp } from './appShell'
import { facility } from './facility'

/** The storage permission is needed up to Android 10; later systems let the app save its files without it. */
export type Permission = 'camera' | 'album' | 'position' | 'storage'

/** Thrown if the user has refused a permission that the app needs. */
export class PermissionRefused extends Error {
  constructor(public permission: Permission) {
    super(`The user refuses the permission: ${permission}`)
  }
}

interface PermissionFacility {
  isGranted: (permission: Permission) => Promise<boolean>
  /** Requests a permission; the system asks the user only if necessary. Returns whether it is granted. */
  request: (permission: Permission) => Promise<boolean>
  /** Whether location is switched on for the whole phone. The app also needs its own permission. */
  isLocationServiceOn: () => Promise<boolean>
  openLocationSettings: () => Promise<void>
  /** Opens the app's page in the system's settings, where the user can grant a refused permission. */
  openAppSettings: () => Promise<void>
}

const locationOffErrorCode = 'OS-PLUG-GLOC-0007'

export const permissions = facility<PermissionFacility>({
  async native() {
    const [
      { Camera },
      { Filesystem },
      { Geolocation },
      { AndroidSettings, IOSSettings, NativeSettings },
    ] = await Promise.all([
      import('@capacitor/camera'),
      import('@capacitor/filesystem'),
      import('@capacitor/geolocation'),
      import('capacitor-native-settings'),
    ])
    const isGranted = async (permission: Permission) => {
      if (permission === 'position') {
        const state = await Geolocation.checkPermissions().catch(() => undefined)
        return state?.coarseLocation === 'granted'
      }
      if (permission === 'storage')
        return (await Filesystem.checkPermissions()).publicStorage === 'granted'
      const state = await Camera.checkPermissions()
      const permissionState = permission === 'camera' ? state.camera : state.photos
      return permissionState === 'granted' || permissionState === 'limited'
    }
    const requestFunctions = {
      position: () => Geolocation.requestPermissions().catch(() => undefined),
      storage: () => Filesystem.requestPermissions(),
      camera: () => Camera.requestPermissions({ permissions: ['camera'] }),
      album: () => Camera.requestPermissions({ permissions: ['photos'] }),
    }
    const pendingRequests = new Map<Permission, Promise<unknown>>()
    return {
      isGranted,
      async request(permission) {
        if (await isGranted(permission)) return true
        // Android refuses a second request while the first one is open, so later calls wait for the first one.
        const pendingRequest =
          pendingRequests.get(permission) ?? runOutsideApp<unknown>(requestFunctions[permission])
        pendingRequests.set(permission, pendingRequest)
        await pendingRequest.finally(() => pendingRequests.delete(permission))
        return isGranted(permission)
      },
      async isLocationServiceOn() {
        try {
          await Geolocation.checkPermissions()
          return true
        } catch (error) {
          return (error as { code?: string }).code !== locationOffErrorCode
        }
      },
      async openLocationSettings() {
        await NativeSettings.open({
          optionAndroid: AndroidSettings.Location,
          optionIOS: IOSSettings.App,
        })
      },
      async openAppSettings() {
        await NativeSettings.open({
          optionAndroid: AndroidSettings.ApplicationDetails,
          optionIOS: IOSSettings.App,
        })
      },
    }
  },
  // In a browser, file choosers need no permission, and pages can't open the settings.
  browser: () => ({
    async isGranted(permission) {
      if (permission !== 'position') return true
      return (await navigator.permissions.query({ name: 'geolocation' })).state === 'granted'
    },
    async request(permission) {
      if (permission !== 'position') return true
      // The built-in browsers of some apps have no geolocation.
      if (!('geolocation' in navigator)) return false
      return new Promise((resolve) =>
        navigator.geolocation.getCurrentPosition(
          () => resolve(true),
          (error) => resolve(error.code !== error.PERMISSION_DENIED),
        ),
      )
    },
    isLocationServiceOn: async () => true,
    openLocationSettings: async () => {},
    openAppSettings: async () => {},
  }),
})
