import { onPageShow, useNavigation, usePage } from '@/app/pageHooks'
import { rememberPage } from '@/app/rememberPage'
import { appUpdate } from '@/device/appUpdate'

let offered = false

/** Offers an update once per app start, only while this page is open. If declined, it asks again after a restart. */
export function useUpdateOffer() {
  const isStillHere = rememberPage(usePage())
  const { navigateTo } = useNavigation()
  let available: Promise<boolean> | undefined

  onPageShow(async () => {
    available ??= appUpdate.isAvailable().catch(() => false)
    if (!(await available) || offered || !isStillHere()) return
    offered = true
    await navigateTo('/pages/appUpgrade/prompt')
  })
}
