import { ref } from 'vue'
import { onPageShow } from '@/app/pageHooks'
import { locateDevice } from '@/components/place/locateDevice'
import { platform } from '@/device/facility'
import { permissions } from '@/device/permissions'

/** Looks anew each time the page shows. Android's question waits until the user asks for it. */
export function useDevicePlace() {
  const mustAllow = ref(false)

  async function locate() {
    // The home tab does without: the city of the last time stays.
    await locateDevice().catch((error: unknown) => console.info('No position:', error))
  }

  async function allow() {
    const { askPermission } = await import('@/components/place/askPermission')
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
