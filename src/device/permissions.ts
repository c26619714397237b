import { facility } from './facility'

/** The storage permission is needed up to Android 10; later systems let the app save its files without it. */
export type Permission = 'camera' | 'album' | 'position' | 'storage'

/** Thrown if the user has refused a permission that the app needs. */
export class PermissionRefused extends Error {
  constructor(public permission: Permission) {
    super(`The user refuses the permission: ${permission}`)
  }
}

export interface PermissionFacility {
  isGranted: (permission: Permission) => Promise<boolean>
  /** Requests a permission; the system asks the user only if necessary. Returns whether it is granted. */
  request: (permission: Permission) => Promise<boolean>
  /** Whether location is switched on for the whole phone. The app also needs its own permission. */
  isLocationServiceOn: () => Promise<boolean>
  openLocationSettings: () => Promise<void>
  /** Opens the app's page in the system's settings, where the user can grant a refused permission. */
  openAppSettings: () => Promise<void>
}

export const permissions = facility<PermissionFacility>({
  native: async () => (await import('./nativePermissions')).nativePermissions,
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
