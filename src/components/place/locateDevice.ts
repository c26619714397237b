import { type AddressComponent, getAddressByLocation } from '@/api/place/geocoding'
import { position } from '@/device/position'
import { useCacheStore } from '@/store/useCacheStore'
import { useUserStore } from '@/store/useUserStore'

let latest = 0

/** Keeps where the device is, and the address there, for the whole app. Fails without a position. */
export async function locateDevice() {
  const asked = ++latest
  const user = useUserStore()
  const { lat, lon } = await position.get('gcj02')
  if (asked !== latest) return
  user.setLocation({ lat, lon })

  const { addressComponent } = await getAddressByLocation(lon, lat)
  if (!addressComponent || asked !== latest) return
  const {
    province = '',
    city = '',
    county,
    town,
    poi,
  }: Partial<AddressComponent> = addressComponent
  useCacheStore().setAddress(city || province)
  user.setAddress([province, city, county, town, poi].join(''))
  user.setCity(city)
}
