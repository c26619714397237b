import { askedOnce } from '@/api/client/askedOnce'
import { type AddressComponent, getAddressByLocation } from '@/api/place/geocoding'
import { position } from '@/device/position'
import { useCacheStore } from '@/store/useCacheStore'
import { useUserStore } from '@/store/useUserStore'

let latest = 0

/** Keeps where the device is, for the whole app. The address there follows. Fails without a position. */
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
