import { askedOnce } from '@/api/client/askedOnce'
import { type AddressComponent, getAddressByLocation } from '@/api/place/geocoding'
import { permissions } from '@/device/permissions'
import { isRecent, position } from '@/device/position'
import { useCacheStore } from '@/store/useCacheStore'
import { useUserStore } from '@/store/useUserStore'

/**
 * Returns the user's position from the last few minutes, in GCJ-02; undefined if the app has none. Never asks for the
 * permission.
 */
export function knownPlace() {
  const { location } = useUserStore()
  return isRecent(location) ? location : undefined
}

/**
 * Returns the user's current position in GCJ-02; undefined if the device can't determine it. Never asks for the
 * permission.
 */
export const presentPlace = async () => knownPlace() ?? freshPlace()

/** Like `presentPlace`, but always determines a new position. */
export async function freshPlace() {
  if (!(await permissions.isGranted('position').catch(() => false))) return undefined
  return locateDevice().catch(console.info)
}

let latest = 0

/**
 * Determines a new position in GCJ-02 and stores it for the whole app; its address follows later. Fails if there is no
 * position.
 */
export async function locateDevice() {
  const asked = ++latest
  const place = await position.get('gcj02')
  if (asked === latest) {
    useUserStore().setLocation(place)
    void nameLocation()
  }
  return place
}

/** Looks up the address of the stored position. The result is dropped if another position has been stored meanwhile. */
export async function nameLocation() {
  const user = useUserStore()
  const place = user.location
  if (!place || user.address) return
  const { lon, lat } = place
  // A form that starts at this position may ask while the request from `locateDevice` is still running: both share it.
  const found = await askedOnce(`address ${lon} ${lat}`, () =>
    getAddressByLocation(lon, lat),
  ).catch(console.info)
  if (!found?.addressComponent || place !== user.location) return
  const {
    province = '',
    city = '',
    county,
    town,
    poi,
  }: Partial<AddressComponent> = found.addressComponent
  user.setAddress([province, city, county, town, poi].join(''))
  user.setCity(city)
  useCacheStore().setAddress(city || province)
}
