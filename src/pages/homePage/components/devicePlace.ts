import { ref } from 'vue'
import { type AddressComponent, getAddressByLocation } from '@/api/geocoding'
import { onPageShow } from '@/app/page'
import { platform } from '@/device/facility'
import { permissions } from '@/device/permissions'
import { position } from '@/device/position'
import { useCacheStore } from '@/store/cache'
import { useUserStore } from '@/store/user'

let latest = 0

/** Keeps where the device is, and the address there, for the whole app. */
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

/** Looks anew each time the page shows. Android's question waits until the user asks for it. */
export function useDevicePlace() {
  const mustAllow = ref(false)

  async function locate() {
    // The home tab does without: the city of the last time stays.
    await locateDevice().catch((error: unknown) => console.info('No position:', error))
  }

  async function allow() {
    const { askPermission } = await import('@/components/permission/askPermission')
    if (!(await askPermission('position'))) return
    mustAllow.value = false
    await locate()
  }

  onPageShow(async () => {
    mustAllow.value =
      platform() === 'android' && !(await permissions.isGranted('position').catch(() => false))
    if (!mustAllow.value) await locate()
  })
  return { mustAllow, allow }
}
