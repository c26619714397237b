import { navigateTo } from '@/app/pageStack'
import { appUpdate } from '@/device/appUpdate'

let asked = false

/** Once a start: whoever wants to update later is left alone until then. */
export async function offerUpdate() {
  if (asked) return
  asked = true
  const available = await appUpdate.available().catch(() => false)
  if (available) await navigateTo('/pages/appUpgrade/prompt')
}
