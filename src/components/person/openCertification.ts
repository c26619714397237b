import type { Route } from '@/app/featurePackage'
import { navigateTo } from '@/app/pageStack'
import { storage } from '@/device/storage'

/** Opens the certification of an entity. After submitting it, the user returns to `returnTo`. */
export function openCertification(returnTo: Route) {
  storage.set('renzhengUrlFrom', returnTo)
  return navigateTo('/pages/biddingSystem/home/authentication/subject')
}
