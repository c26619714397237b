import { askedOnce } from '@/api/client/askedOnce'
import { type AddressComponent, getAddressByLocation } from '@/api/place/geocoding'
import { permissions } from '@/device/permissions'
import { isRecent, position } from '@/device/position'
import { useCacheStore } from '@/store/useCacheStore'
import { useUserStore } from '@/store/useUserStore'

/** Where the user was within the last minutes, GCJ-02. It asks nobody: nothing where the app hasn't heard. */
export function knownPlace() {
  const { location } = useUserStore()
  return isRecent(location) ? location : undefined
}

/** Where the user is now, GCJ-02. Nothing where the device can't tell; he isn't asked to allow it. */
export const presentPlace = async () => knownPlace() ?? freshPlace()

/** The same, taken anew. */
export async function freshPlace() {
  if (!(await permissions.isGranted('position').catch(() => false))) return undefined
  return locateDevice().catch(console.info)
}

let latest = 0

/** Takes a fresh place, GCJ-02, and keeps it for the whole app. The address there follows. Fails without one. */
export async function locateDevice() {
  const asked = ++latest
  const place = await position.get('gcj02')
  if (asked === latest) {
    useUserStore().setLocation(place)
    void nameLocation()
  }
  return place
}

/** Looks for the address of the place that the app keeps. It is dropped where another place is kept by then. */
export async function nameLocation() {
  const user = useUserStore()
  const place = user.location
  if (!place || user.address) return
  const { lon, lat } = place
  // A form that begins here asks while the search of `locateDevice` still runs.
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
