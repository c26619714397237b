import { onPageShow, useNavigation, usePage } from '@/app/pageHooks'
import { topPage } from '@/app/pageStack'
import { appUpdate } from '@/device/appUpdate'

let offered = false

/** Once a start, and never over another page: whoever wants to update later is left alone until then. */
export function useUpdateOffer() {
  const page = usePage()
  const { navigateTo } = useNavigation()
  let available: Promise<boolean> | undefined

  onPageShow(async () => {
    available ??= appUpdate.available().catch(() => false)
    if (!(await available) || offered || topPage.value !== page) return
    offered = true
    await navigateTo('/pages/appUpgrade/prompt')
  })
}
