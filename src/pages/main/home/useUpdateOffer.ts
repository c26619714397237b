import { onPageShow, useNavigation, usePage } from '@/app/pageHooks'
import { rememberPage } from '@/app/rememberPage'
import { appUpdate } from '@/device/appUpdate'

let wasOffered = false

/** Offers an available update of the app when this page is shown, but only once after each start of the app. */
export function useUpdateOffer() {
  const isStillHere = rememberPage(usePage())
  const { navigateTo } = useNavigation()
  let availabilityCheck: Promise<boolean> | undefined

  onPageShow(async () => {
    availabilityCheck ??= appUpdate.isAvailable().catch(() => false)
    if (!(await availabilityCheck) || wasOffered || !isStillHere()) return
    wasOffered = true
    await navigateTo('/pages/appUpgrade/prompt')
  })
}
