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
 * Returns the user's position in GCJ-02, at most a few minutes old; undefined if the device can't determine it. Never
 * asks for the permission.
 */
export const getCurrentPosition = async () => getRecentPosition() ?? getNewPosition()

/** Like `getCurrentPosition`, but always determines a new position. */
export async function getNewPosition() {
  if (!(await permissions.isGranted('position').catch(() => false))) return undefined
  return locateDevice().catch(console.info)
}

let latestRequestId = 0
/** Id of the request whose position was stored last. */
let storedRequestId = 0

/**
 * Determines a new position in GCJ-02 and stores it for the whole app, unless a later request has already stored one.
 * Its address is added later. Throws if the device can't determine the position.
 */
export async function locateDevice() {
  const requestId = ++latestRequestId
  const devicePosition = await position.get('gcj02')
  if (requestId > storedRequestId) {
    storedRequestId = requestId
    useUserStore().setLocation(devicePosition)
    void lookUpAddress()
  }
  return devicePosition
}

/**
 * Looks up the address of the stored position, unless it is known. The result is dropped if another position has been
 * stored meanwhile.
 */
export async function lookUpAddress() {
  const userStore = useUserStore()
  const storedPosition = userStore.location
  if (!storedPosition || userStore.address) return
  const { lon, lat } = storedPosition
  // A form may request the same address while the request from `locateDevice` is still running, so both share one.
  const addressReply = await shareRequest(`address ${lon} ${lat}`, () =>
    getAddressByLocation(lon, lat),
  ).catch(console.info)
  if (!addressReply?.addressComponent || storedPosition !== userStore.location) return
  const {
    province = '',
    city = '',
    county,
    town,
    poi,
  }: Partial<AddressComponent> = addressReply.addressComponent
  userStore.setAddress([province, city, county, town, poi].join(''))
  userStore.setCity(city)
  useCacheStore().setAddress(city || province)
}
