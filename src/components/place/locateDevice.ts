import { shareRequest } from '@/api/client/shareRequest'
import { type AddressComponent, getAddressByLocation } from '@/api/place/geocoding'
import { permissions } from '@/device/permissions'
import { isRecent, position } from '@/device/position'
import { useCacheStore } from '@/store/useCacheStore'
import { useUserStore } from '@/store/useUserStore'

/**
 * Returns the user's position from the last few minutes, in GCJ-02; undefined if the app has none. Never asks for the
 * permission.
 */
export function getRecentPosition() {
  const { location } = useUserStore()
  return isRecent(location) ? location : undefined
}

/**
 * Returns the user's current position in GCJ-02; undefined if the device can't determine it. Never asks for the
 * permission.
 */
export const getCurrentPosition = async () => getRecentPosition() ?? getNewPosition()

/** Like `getCurrentPosition`, but always determines a new position. */
export async function getNewPosition() {
  if (!(await permissions.isGranted('position').catch(() => false))) return undefined
  return locateDevice().catch(console.info)
}

let latestRequestId = 0

/**
 * Determines a new position in GCJ-02 and stores it for the whole app; its address follows later. Fails if there is no
 * position.
 */
export async function locateDevice() {
  const requestId = ++latestRequestId
  const place = await position.get('gcj02')
  if (requestId === latestRequestId) {
    useUserStore().setLocation(place)
    void lookUpAddress()
  }
  return place
}

/** Looks up the address of the stored position. The result is dropped if another position has been stored meanwhile. */
export async function lookUpAddress() {
  const user = useUserStore()
  const place = user.location
  if (!place || user.address) return
  const { lon, lat } = place
  // A form may request the same address while the request from `locateDevice` is still running, so both share one.
  const addressReply = await shareRequest(`address ${lon} ${lat}`, () =>
    getAddressByLocation(lon, lat),
  ).catch(console.info)
  if (!addressReply?.addressComponent || place !== user.location) return
  const {
    province = '',
    city = '',
    county,
    town,
    poi,
  }: Partial<AddressComponent> = addressReply.addressComponent
  user.setAddress([province, city, county, town, poi].join(''))
  user.setCity(city)
  useCacheStore().setAddress(city || province)
}
