import { onPageShow, useNavigation, usePage } from '@/app/pageHooks'
import { rememberPage } from '@/app/rememberPage'
import { appUpdate } from '@/device/appUpdate'

let offered = false

/** Offers an update once per app start, never over another page. Users who decline aren't asked again until then. */
export function useUpdateOffer() {
  const isStillHere = rememberPage(usePage())
  const { navigateTo } = useNavigation()
  let available: Promise<boolean> | undefined

  onPageShow(async () => {
    available ??= appUpdate.available().catch(() => false)
    if (!(await available) || offered || !isStillHere()) return
    offered = true
    await navigateTo('/pages/appUpgrade/prompt')
  })
}
