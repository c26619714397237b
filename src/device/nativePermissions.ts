/*
 * Turns the differing permission states of three plug-ins into one yes or no, and requests what is
 * missing. A request checks the current state first, joins a request that is already open for the
 * same permission, and then checks again, so its result is the real state and not the plug-in's
 * reply.
 */
import { Camera } from '@capacitor/camera'
import { Filesystem } from '@capacitor/filesystem'
import { Geolocation } from '@capacitor/geolocation'
import { AndroidSettings, IOSSettings, NativeSettings } from 'capacitor-native-settings'
import { runOutsideApp } from './appShell'
import type { Permission, PermissionFacility } from './permissions'

const locationOffErrorCode = 'OS-PLUG-GLOC-0007'

const isGranted = async (permission: Permission) => {
  if (permission === 'position') {
    // A failed check counts as not granted instead of reaching the caller.
    const state = await Geolocation.checkPermissions().catch(() => undefined)
    // An approximate position is enough to count as granted.
    return state?.coarseLocation === 'granted'
  }
  if (permission === 'storage')
    return (await Filesystem.checkPermissions()).publicStorage === 'granted'
  const state = await Camera.checkPermissions()
  const permissionState = permission === 'camera' ? state.camera : state.photos
  // `limited` means that the user has shared only some photos, which is enough here.
  return permissionState === 'granted' || permissionState === 'limited'
}

const requestFunctions = {
  // If the request fails, the check that follows in `request` still gives the answer.
  position: () => Geolocation.requestPermissions().catch(() => undefined),
  storage: () => Filesystem.requestPermissions(),
  camera: () => Camera.requestPermissions({ permissions: ['camera'] }),
  album: () => Camera.requestPermissions({ permissions: ['photos'] }),
}

const pendingRequests = new Map<Permission, Promise<unknown>>()

/** In its own file, so that browsers never load it. */
export const nativePermissions: PermissionFacility = {
  isGranted,
  async request(permission) {
    if (await isGranted(permission)) return true
    // Android refuses a second request while the first one is open, so later calls wait for the first one.
    const pendingRequest =
      pendingRequests.get(permission) ?? runOutsideApp<unknown>(requestFunctions[permission])
    // There is no `await` between the lookup and this line, so two simultaneous calls can't both
    // open a request.
    pendingRequests.set(permission, pendingRequest)
    // The entry is also removed after a failure; otherwise later calls would get the old error
    // instead of asking again.
    await pendingRequest.finally(() => pendingRequests.delete(permission))
    return isGranted(permission)
  },
  async isLocationServiceOn() {
    try {
      // Only whether this call fails matters, not the state it returns. Any error other than the
      // one for switched-off location counts as switched on.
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
